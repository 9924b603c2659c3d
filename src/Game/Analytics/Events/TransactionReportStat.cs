namespace Mirelglow;

/// <summary>The wallet changed.</summary>
public sealed class TransactionReportStat()
    : ScreenNameStat(EStatisticEvent.VirtualCurrencyEarned, StatisticEventUtils.GetScreenNameFromCurrentScene())
{
    [Json] public WealthType wealthType;
    [Json] public int delta, balance;
    [Json] public string? txDesc;

    public static void CollectStat(WealthType resourceType, int delta, int balance, TransactionType txType)
    {
        if (The.setup is not { statisticEnabled: true, levelOfStatistic: > 1 }) return;
        StatisticCollector.Add(new TransactionReportStat
        {
            wealthType = resourceType, delta = delta, balance = balance, txDesc = EnumText.Name(txType),
        });
        StatisticCollector.Apply();
    }

    public override List<StatisticParameter>? GetParameters() => wealthType is not (WealthType.RUBIES or WealthType.BONUS_RUBIES) ? null :
    [
        ScreenParameter, new(EStatisticParameter.VirtualCurrencyName, "rubies"),
        new(EStatisticParameter.VirtualCurrencySource, txDesc ?? ""), new(EStatisticParameter.Value, Math.Abs(delta)),
    ];
}
