namespace Mirelglow;

/// <summary>Runs the timed jobs of buildings and quests.</summary>
public sealed class TaskManager;
