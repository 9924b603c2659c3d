namespace Mirelglow;

/// <summary>One event of the statistics. Each kind reports itself through a static operation of its class.</summary>
[Tagged]
public abstract class GameStat : IRecord
{
    [Json] public EStatisticEvent StatisticEvent { get; set; }

    protected GameStat() { }
    protected GameStat(EStatisticEvent kind) => StatisticEvent = kind;

    /// <summary>What analytics services are told; none when the event's name says all.</summary>
    public abstract List<StatisticParameter>? GetParameters();
}
