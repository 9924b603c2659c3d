namespace Mirelglow;

/// <summary>Starts, follows and ends quests.</summary>
public sealed class QuestManager;
