namespace Mirelglow;

/// <summary>The player deleted the account.</summary>
public sealed class UnregisterStat : GameStat
{
    [Json] public int maxLevel, goldAmount;

    public static void ReportUnregisterStat(int maxLevel, int goldAmount)
    {
        StatisticCollector.Add(new UnregisterStat { maxLevel = maxLevel, goldAmount = goldAmount });
        StatisticCollector.Flush();
    }

    public override List<StatisticParameter>? GetParameters() => null;
}
