namespace Mirelglow;

/// <summary>A table of buildings.</summary>
public abstract class BuildingSetupAbstract;
