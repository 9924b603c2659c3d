namespace Mirelglow;

/// <summary>A condition of a quest was met; there is one for each.</summary>
public sealed class QuestCompleted() : GameStat(EStatisticEvent.QuestCompleted)
{
    [Json] public string? questName;

    public static void ReportQuestCompleted(string questName)
    {
        StatisticCollector.Add(new QuestCompleted { questName = questName });
        StatisticCollector.Flush();
    }

    public override List<StatisticParameter>? GetParameters() => [new(EStatisticParameter.QuestName, questName ?? "")];
}
