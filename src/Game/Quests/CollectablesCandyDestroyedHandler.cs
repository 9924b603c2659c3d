namespace Mirelglow;

/// <summary>
/// Turns destroyed candies into what the village collects. Installed while a level is played; one candy can feed several counts.
/// </summary>
public sealed class CollectablesCandyDestroyedHandler : GameEventHandler
{
    public override void Handle(GameEvent? e)
    {
        if (e is not GameEventCandyDestroyed destroyed || The.progress is not { } progress) return;
        foreach (var (kind, setting) in The.collectibleSetup.GetAllCollectibles())
            if (setting.Fits(destroyed)) progress.AddCollectible(kind, setting.resourcePerCandy);
    }

    public override string ToString() => "Handler";
}
