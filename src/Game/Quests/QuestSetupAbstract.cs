namespace Mirelglow;

/// <summary>A table of quests.</summary>
public abstract class QuestSetupAbstract;
