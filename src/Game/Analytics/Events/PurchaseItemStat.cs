namespace Mirelglow;

/// <summary>Rubies were spent.</summary>
public sealed class PurchaseItemStat() : GameStat(EStatisticEvent.VirtualCurrencySpent)
{
    [Json] public string? item;
    [Json] public int level;
    [Json] public int deltaAmount, finalAmount;
    [Json] public int startRubies, deltaRubies, finalRubies;

    public static void ReportPurchaseItem(string item, int level, int deltaAmount, int finalAmount,
        int startRubies, int deltaRubies, int finalRubies)
    {
        StatisticCollector.Add(new PurchaseItemStat
        {
            item = item,
            level = level,
            deltaAmount = deltaAmount,
            finalAmount = finalAmount,
            startRubies = startRubies,
            deltaRubies = deltaRubies,
            finalRubies = finalRubies,
        });
        StatisticCollector.Flush();
    }

    public override List<StatisticParameter>? GetParameters() =>
    [
        new(EStatisticParameter.ScreenName, EnumText.Name(StatisticEventUtils.GetScreenNameFromCurrentScene())),
        new(EStatisticParameter.VirtualCurrencyName, EnumText.Name(EStatisticReward.Rubies)),
        new(EStatisticParameter.Value, Math.Abs(deltaRubies)), new(EStatisticParameter.SpendTarget, (item ?? "").ToLowerInvariant()),
    ];

    public override Dictionary<string, object?> GetDeltaDNAParameters() =>
        new()
        {
            ["missionID"] = level,
            ["missionName"] = LevelName,
            ["itemName"] = item?.ToLowerInvariant(),
            ["price"] = Math.Abs(deltaRubies),
        };
}
