namespace Mirelglow;

/// <summary>A step written as code.</summary>
public sealed class GameEventHandlerAction(Action<GameEvent?>? action) : GameEventHandler
{
    public override void Handle(GameEvent? e) => action?.Invoke(e);
}
