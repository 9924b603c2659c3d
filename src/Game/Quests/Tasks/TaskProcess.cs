namespace Mirelglow;

/// <summary>Lasts for some time; subclasses act on each step and at the end.</summary>
public class TaskProcess : Task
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

    int Length => (int)MathF.Round(percent1 * 100);

    public int GetSecondsLeft() => Utils.GetSecondsLeft(timeTill - Length, Length);

    public override TaskResult Run()
    {
        if (GetSecondsLeft() > 0)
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
