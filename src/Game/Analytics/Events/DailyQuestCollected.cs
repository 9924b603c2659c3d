namespace Mirelglow;

/// <summary>The reward of a daily quest was taken.</summary>
public sealed class DailyQuestCollected() : GameStat(EStatisticEvent.DailyQuestCollected)
{
    [Json] public string? questName;

    public static void ReportDailyQuestCompleted(string questName)
    {
        StatisticCollector.Add(new DailyQuestCollected { questName = questName });
        StatisticCollector.Flush();
    }

    public override List<StatisticParameter>? GetParameters() => [new(EStatisticParameter.QuestName, questName ?? "")];
}
