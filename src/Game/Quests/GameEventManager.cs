namespace Mirelglow;

/// <summary>Takes the events of the game and calls the handlers that were installed for their kinds.</summary>
public class GameEventManager
{
    readonly Dictionary<GameEventKind, List<IGameHander>> handlers = [];

    /// <summary>In order of installation; one installed twice runs twice.</summary>
    public void InstallEventHandler(GameEventKind kind, IGameHander handler)
    {
        if (!handlers.TryGetValue(kind, out var installed)) handlers[kind] = installed = [];
        installed.Add(handler);
    }

    public void RemoveEventHandler(GameEventKind kind, IGameHander handler) => handlers.GetValueOrDefault(kind)?.Remove(handler);

    public virtual void Fire(GameEvent e)
    {
        if (handlers.GetValueOrDefault(e.GetEventType()) is not { Count: > 0 } installed) return;
        foreach (IGameHander handler in installed.ToArray()) handler.Handle(e);
    }
}
