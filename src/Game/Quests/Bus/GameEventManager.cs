namespace Mirelglow;

/// <summary>Takes the events of the game and calls whoever listens to their kinds.</summary>
public class GameEventManager
{
    readonly GameEventHandlerContainer gameEventHandlerContainer = new();

    public void InstallEventHandler(GameEventKind eventType, IGameHander handler) =>
        gameEventHandlerContainer.AddEventHandler(eventType, handler);

    public void RemoveEventHandler(GameEventKind eventType, IGameHander handler) =>
        gameEventHandlerContainer.RemoveEventHandler(eventType, handler);

    public virtual void Fire(GameEvent e) => gameEventHandlerContainer.Fire(e);
}
