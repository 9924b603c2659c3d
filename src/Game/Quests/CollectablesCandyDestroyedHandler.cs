namespace Mirelglow;

/// <summary>Turns destroyed candies into what the village collects.</summary>
public sealed class CollectablesCandyDestroyedHandler : IGameHander
{
    public void Handle(GameEvent e) { }
}
