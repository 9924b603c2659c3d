namespace Mirelglow;

/// <summary>Sets a task going: the same one each time, so one that has ended does nothing more.</summary>
public sealed class GameEventHandlerTask(Task task) : GameEventHandler
{
    public override void Handle(GameEvent? e) => The.taskManager.Add(task);
}
