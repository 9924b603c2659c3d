namespace Mirelglow;

/// <summary>A daily quest reached its goal.</summary>
public sealed class DailyQuestCompleted() : GameStat(EStatisticEvent.DailyQuestCompleted)
{
    [Json] public string? questName;

    public static void ReportDailyQuestCompleted(string questName)
    {
        StatisticCollector.Add(new DailyQuestCompleted { questName = questName });
        StatisticCollector.Flush();
    }

    public override List<StatisticParameter>? GetParameters() => [new(EStatisticParameter.QuestName, questName ?? "")];
}
