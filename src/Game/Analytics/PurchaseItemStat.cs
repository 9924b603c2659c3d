namespace Mirelglow;

/// <summary>Statistics of what rubies are spent on.</summary>
public static class PurchaseItemStat
{
    public static void ReportPurchaseItem(string item, int level, int deltaAmount, int finalAmount, int startRubies, int deltaRubies, int finalRubies) { }
}
