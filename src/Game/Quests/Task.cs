namespace Mirelglow;

public enum TaskResult { NONE = 0, CONTINUE = 1, DONE = 2 }

/// <summary>A job that is stepped once a frame until it is done. Times are Unix seconds, so a saved one goes on while the game is closed.</summary>
[Tagged, DecodedBy<AutoJsonDecoderCitybuilder>]
public abstract partial class Task : IRecord
{
    public virtual TaskResult Run() => TaskResult.DONE;
}

/// <summary>Lasts for some time; subclasses act on each step and at the end.</summary>
public partial class TaskProcess : Task
{
    [Json] public int timeTill;
    /// <summary>A hundredth of the whole time, in seconds.</summary>
    [Json] public float percent1;

    public TaskProcess() { }

    public TaskProcess(int wait)
    {
        timeTill = Utils.GetUnixTime() + wait;
        percent1 = wait == 0 ? 0.1f : Math.Abs(wait) / 100f;
    }

    /// <summary>Negative once the end has passed.</summary>
    public int GetSecondsLeft() => timeTill - Utils.GetUnixTime();

    public override TaskResult Run()
    {
        if (Utils.GetUnixTime() < timeTill)
        {
            OnContinue();
            return TaskResult.CONTINUE;
        }
        OnDone();
        return TaskResult.DONE;
    }

    public virtual void OnContinue() { }
    public virtual void OnDone() { }
}
