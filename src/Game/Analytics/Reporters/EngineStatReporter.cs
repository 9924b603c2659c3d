namespace Mirelglow;

/// <summary>For the engine's own analytics.</summary>
public sealed class EngineStatReporter : AbstractStatisticReporter
{
    public override void Write(GameUpdate update)
    {
        var service = OutsideService.EngineAnalytics;
        if (!service.IsAvailable) return;
        foreach (var stat in update.stats)
            service.LogEvent(StatisticEventUtils.StringFormatForEvent(EnumText.Name(stat.StatisticEvent)),
                stat.GetParameters() is { } parameters
                    ? StatisticParameter.LastOfEachName(parameters)
                    : [new("level", stat.LevelName), new("rubies", stat.Rubies)]);
    }

    public override void SetUserId(string id)
    {
        if (OutsideService.EngineAnalytics.IsAvailable) OutsideService.EngineAnalytics.SetUserId(id);
    }
}
