namespace Mirelglow;

/// <summary>A rule of the story: what happens at an event, how often, and at which interval at least.</summary>
public sealed class GameEventConfig
{
    readonly List<GameEventHandler> handlers = [];
    int minOccurInterval;
    int maxOccurTimes = -1;

    public GameEventConfig Happens(params ReadOnlySpan<GameEventHandler> handlers)
    {
        this.handlers.AddRange(handlers);
        return this;
    }

    public GameEventConfig HappensOnce(params ReadOnlySpan<GameEventHandler> handlers) => Happens(handlers).MaxOccurTimes(1);

    /// <param name="times">0 and below: no limit.</param>
    public GameEventConfig MaxOccurTimes(int times)
    {
        maxOccurTimes = times;
        return this;
    }

    public GameEventConfig MinTimeToOccur(int seconds)
    {
        minOccurInterval = seconds;
        return this;
    }

    public GameEventConfig MinTimeToOccurDays(int days) => MinTimeToOccur(days * (int)TimeSpan.SecondsPerDay);

    /// <summary>In seconds.</summary>
    public int GetMinTimeToOccur() => minOccurInterval;
    public int GetMaxOccurTimes() => maxOccurTimes;

    public void Remove(GameEventHandler handler) => handlers.Remove(handler);

    /// <summary>A step may add others to its own rule: they run now too.</summary>
    public void Handle(GameEvent e)
    {
        for (int i = 0; i < handlers.Count; i++) handlers[i].Handle(e);
    }
}
