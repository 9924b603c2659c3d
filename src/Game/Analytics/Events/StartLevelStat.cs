namespace Mirelglow;

/// <summary>A level was started.</summary>
public sealed class StartLevelStat(LevelConfigAbstract? level) : AbstractLevelStat(level)
{
    [Json] public int maxLevel = ProgressLogic.HighestUnlockedLevel;
    [Json] public int livesCount, livesDelta;
    [Json] public int goldStart, goldDelta, goldFinal;
    [Json] public EStatisticLevelStartKind startKind;

    public static void ReportLevelStart(LevelConfigAbstract? level, EStatisticLevelStartKind startKind, int livesCount,
        int livesDelta, int goldStart, int goldDelta, int goldFinal)
    {
        StatisticCollector.Add(new StartLevelStat(level)
        {
            StatisticEvent = startKind == EStatisticLevelStartKind.RetryButton ? EStatisticEvent.LevelRetry : EStatisticEvent.LevelStart,
            startKind = startKind,
            livesCount = livesCount,
            livesDelta = livesDelta,
            goldStart = goldStart,
            goldDelta = goldDelta,
            goldFinal = goldFinal,
        });
        StatisticCollector.Flush();
    }

    public override List<StatisticParameter>? GetParameters() =>
        StatisticEvent == EStatisticEvent.LevelRetry
            ? LevelParameters
            : [new(EStatisticParameter.LevelStartKind, EnumText.Name(startKind)), .. LevelParameters];

    public override string GetEventNameForDDNA() => "missionStarted";
    public override Dictionary<string, object?> GetDeltaDNAParameters() => MissionParameters;
}
