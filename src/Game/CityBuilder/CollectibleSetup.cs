namespace Mirelglow;

/// <summary>A table of collectible things.</summary>
public abstract class CollectibleSetupAbstract
{
    public virtual bool HasCollectibles() => false;
}

/// <summary>The collectible things of this game.</summary>
public sealed class CollectibleSetup : CollectibleSetupAbstract;
