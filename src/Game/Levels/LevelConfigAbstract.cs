namespace Mirelglow;

/// <summary>What every level has.</summary>
public abstract class LevelConfigAbstract : Component;
