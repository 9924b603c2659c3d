/*
 * Holds two small steps: one passes the event, which may be null, to a delegate, and the other
 * logs a fixed text.
 */
namespace Mirelglow;

/// <summary>A step written as code.</summary>
public sealed class GameEventHandlerAction(Action<GameEvent?>? action) : GameEventHandler
{
    public override void Handle(GameEvent? e) => action?.Invoke(e);
}

public sealed class GameEventHandlerDebug(string str) : GameEventHandler
{
    public override void Handle(GameEvent? e) => Logger.d(LogPrefixKind.CityBuilder, str);
    public override string ToString() => $"Handler[Debug,{str}]";
}
