namespace Mirelglow;

/// <summary>Waits, counted from the moment when it was made, also in a sequence.</summary>
public sealed class TaskWait : Task
{
    [Json] public int timeTill;

    public TaskWait() { }
    public TaskWait(int wait) => timeTill = Utils.GetUnixTime() + wait;

    public override TaskResult Run() => Utils.GetUnixTime() < timeTill ? TaskResult.CONTINUE : TaskResult.DONE;
}
