namespace Mirelglow;

/// <summary>Runs loose tasks while the village is open. They are not saved.</summary>
public sealed class TaskManager
{
    readonly List<Task> tasks = [];

    public int Count => tasks.Count;

    /// <summary>From the next frame on. One added twice is stepped twice.</summary>
    public void Add(Task task) => tasks.Add(task);

    /// <summary>One step of each.</summary>
    public void Run() => Task.RunAll(tasks);
}
