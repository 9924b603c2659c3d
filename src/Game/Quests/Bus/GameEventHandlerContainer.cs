namespace Mirelglow;

/// <summary>Rules of the story by their events, and listeners by the kind of event.</summary>
public sealed class GameEventHandlerContainer
{
    readonly Dictionary<GameEvent, GameEventConfig> handlers = [];
    readonly Dictionary<GameEventKind, List<IGameHander>> betterHandlers = [];

    /// <summary>The rule for this event: scripts that name equal events write into one rule.</summary>
    public GameEventConfig AddEvent(GameEvent e)
    {
        if (!handlers.TryGetValue(e, out var rule)) handlers[e] = rule = new GameEventConfig();
        return rule;
    }

    public GameEventConfig? GetEventConfig(GameEvent e) => handlers.GetValueOrDefault(e);

    /// <summary>In order of installation; one installed twice runs twice.</summary>
    public void AddEventHandler(GameEventKind kind, IGameHander handler)
    {
        if (!betterHandlers.TryGetValue(kind, out var installed)) betterHandlers[kind] = installed = [];
        installed.Add(handler);
    }

    public void RemoveEventHandler(GameEventKind kind, IGameHander handler) => betterHandlers.GetValueOrDefault(kind)?.Remove(handler);

    /// <summary>Calls those that listen now: who comes or goes meanwhile does so from the next event on.</summary>
    public void Fire(GameEvent e)
    {
        if (betterHandlers.GetValueOrDefault(e.GetEventType()) is not { Count: > 0 } installed) return;
        foreach (var handler in installed.ToArray()) handler.Handle(e);
    }
}
