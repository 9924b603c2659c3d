namespace Mirelglow;

/// <summary>Holds tasks and loses them as they end.</summary>
public abstract class TaskGroup(List<Task>? tasks) : Task, IAfterReading
{
    [Json] public List<Task>? tasks = tasks;

    /// <summary>Tasks that this version doesn't know read as none.</summary>
    public void OnDeserialized() => tasks?.RemoveAll(static task => task == null);

    protected TaskResult Result => tasks is { Count: > 0 } ? TaskResult.CONTINUE : TaskResult.DONE;
}

/// <summary>All at the same time.</summary>
public sealed class TaskParallel(List<Task>? tasks) : TaskGroup(tasks)
{
    public TaskParallel() : this((List<Task>?)null) { }
    public TaskParallel(params Task[] tasks) : this(new List<Task>(tasks)) { }

    public override TaskResult Run()
    {
        if (tasks != null) RunAll(tasks);
        return Result;
    }
}

/// <summary>One after another, each from the step after the one that ended the last.</summary>
public sealed class TaskSequence(List<Task>? tasks) : TaskGroup(tasks)
{
    public TaskSequence() : this((List<Task>?)null) { }
    public TaskSequence(params Task[] tasks) : this(new List<Task>(tasks)) { }

    public override TaskResult Run()
    {
        if (tasks is { Count: > 0 } && tasks[0].Run() == TaskResult.DONE) tasks.RemoveAt(0);
        return Result;
    }
}
