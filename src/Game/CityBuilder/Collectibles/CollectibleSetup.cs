namespace Mirelglow;

/// <summary>Filled by <see cref="BuildingSetup.InitCollectibles"/>.</summary>
public sealed class CollectibleSetup : CollectibleSetupAbstract;
