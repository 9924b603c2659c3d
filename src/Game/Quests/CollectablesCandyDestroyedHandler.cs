namespace Mirelglow;

/// <summary>
/// Turns destroyed candies into what the village collects. Installed while a level is played; one candy can feed several counts.
/// </summary>
/// <param name="share">What elements are worth, by <see cref="ReplayShare"/>; so a replay pays the same however it ends.</param>
public sealed class CollectablesCandyDestroyedHandler(float share = ReplayShare.None) : GameEventHandler
{
    readonly Dictionary<CollectibleKind, int> gatheredElements = [];

    public override void Handle(GameEvent? e)
    {
        if (e is not GameEventCandyDestroyed destroyed || The.progress is not { } progress) return;
        foreach (var (kind, setting) in The.collectibleSetup.GetAllCollectibles())
            if (setting.Fits(destroyed)) progress.AddCollectible(kind, Yield(kind, setting.resourcePerCandy));
    }

    int Yield(CollectibleKind kind, int amount)
    {
        if (share <= ReplayShare.None || RawResource.Of(kind) == null) return amount;
        int before = gatheredElements.GetValueOrDefault(kind), now = gatheredElements[kind] = before + amount;
        return ReplayShare.Apply(share, now) - ReplayShare.Apply(share, before);
    }

    public override string ToString() => "Handler";
}
