namespace Mirelglow;

/// <summary>A level's lesson began or was passed.</summary>
public sealed class TutorialStat(bool wasCompleted, LevelConfigAbstract? level) : AbstractLevelStat(level)
{
    [Json] public bool WasCompleted { get; set; } = wasCompleted;

    public static void CollectStat(bool wasCompleted, LevelConfigAbstract? level)
    {
        StatisticCollector.Add(new TutorialStat(wasCompleted, level)
        {
            StatisticEvent = wasCompleted ? EStatisticEvent.TutorialCompleted : EStatisticEvent.TutorialBegin,
        });
        StatisticCollector.Flush();
    }

    public override List<StatisticParameter>? GetParameters() =>
        [LevelNameParameter, .. StatisticEventUtils.CreateCurrentAccountStatistics()];
}
