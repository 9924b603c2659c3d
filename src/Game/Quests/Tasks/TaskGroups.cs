namespace Mirelglow;

/// <summary>All at the same time.</summary>
public sealed class TaskParallel : Task
{
    [Json] public List<Task>? tasks;

    public TaskParallel() { }
    public TaskParallel(params Task[] tasks) => this.tasks = [.. tasks];
    public TaskParallel(List<Task> tasks) => this.tasks = tasks;

    public override TaskResult Run()
    {
        if (tasks == null) return TaskResult.DONE;
        RunAll(tasks);
        return tasks.Count == 0 ? TaskResult.DONE : TaskResult.CONTINUE;
    }
}

/// <summary>One after another, each from the step after the one that ended the last.</summary>
public sealed class TaskSequence : Task
{
    [Json] public List<Task>? tasks;

    public TaskSequence() { }
    public TaskSequence(params Task[] tasks) => this.tasks = [.. tasks];
    public TaskSequence(List<Task> tasks) => this.tasks = tasks;

    public override TaskResult Run()
    {
        if (tasks is not { Count: > 0 }) return TaskResult.DONE;
        if (tasks[0].Run() == TaskResult.DONE) tasks.RemoveAt(0);
        return tasks.Count == 0 ? TaskResult.DONE : TaskResult.CONTINUE;
    }
}
