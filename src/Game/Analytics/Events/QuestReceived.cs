namespace Mirelglow;

/// <summary>A quest has started.</summary>
public sealed class QuestReceived() : GameStat(EStatisticEvent.QuestReceived)
{
    [Json] public string? questName;

    public static void ReportQuestReceived(string questName)
    {
        StatisticCollector.Add(new QuestReceived { questName = questName });
        StatisticCollector.Flush();
    }

    public override List<StatisticParameter>? GetParameters() => [new(EStatisticParameter.QuestName, questName ?? "")];
}
