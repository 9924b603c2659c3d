namespace Mirelglow;

/// <summary>Statistics of what the wallet gains.</summary>
public static class TransactionReportStat
{
    public static void CollectStat(WealthType resourceType, int delta, int balance, TransactionType txType) { }
}
