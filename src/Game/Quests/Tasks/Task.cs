namespace Mirelglow;

public enum TaskResult { NONE = 0, CONTINUE = 1, DONE = 2 }

/// <summary>
/// A job that is stepped once a frame until it is done. Times are Unix seconds, so a saved one goes on while the game is closed.
/// </summary>
[Tagged, DecodedBy<AutoJsonDecoderCitybuilder>]
public abstract class Task : IRecord
{
    public virtual TaskResult Run() => TaskResult.DONE;

    /// <summary>Steps each and drops those that are done. Backwards: a step may add others, which wait for the next time.</summary>
    internal static void RunAll(List<Task> tasks)
    {
        for (int i = tasks.Count - 1; i >= 0; i--)
            if (tasks[i].Run() == TaskResult.DONE) tasks.RemoveAt(i);
    }
}
