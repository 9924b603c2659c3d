namespace Mirelglow;

/// <summary>Builds, upgrades and runs the buildings.</summary>
public sealed class BuildingManager;
