namespace Mirelglow;

/// <summary>Something that analytics services count: a category and what happened in it.</summary>
public sealed class EventHitStat : GameStat
{
    [Json] public string? category;
    [Json] public List<StatisticParameter> parameters = [];

    public override List<StatisticParameter>? GetParameters() => parameters;
}
