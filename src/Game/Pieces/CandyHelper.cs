namespace Mirelglow;

/// <summary>What must be known about a kind of piece without having one.</summary>
public static class CandyHelper
{
    public static bool IsCreme(ItemKind kind) => kind is ItemKind.Creme1 or ItemKind.Creme2 or ItemKind.Creme3 or ItemKind.Creme4;

    public static bool HasColor(ItemKind kind) => kind is ItemKind.Normal or ItemKind.LineCandy or ItemKind.Wrapped or ItemKind.Harvest
        or ItemKind.LineHorizontal or ItemKind.LineVertical or ItemKind.BonusTime or ItemKind.BonusTurn
        or ItemKind.BonusBooster or ItemKind.Bomb;

    /// <summary>Not for colourless pieces, nor for those that match only their own kind.</summary>
    public static bool IsRealColor(ColorKind color) => color is > ColorKind.None and < ColorKind.Special;

    public static bool IsMultiCellCandy(ItemKind kind) => kind == ItemKind.Cake;

    public static void GetCandyDimensions(ItemKind kind, out int width, out int height) => width = height = IsMultiCellCandy(kind) ? 2 : 1;

    /// <summary>One line of a goal, such as "20 [NormalRed1] red candies"; none for a count of 0.</summary>
    public static string? GetItemCountDescription(ItemCount item, Campaign campaign)
    {
        if (item.Count <= 0) return null;
        string key = "ItemKind" + EnumText.Name(item.ItemKind);
        switch (item.ItemKind)
        {
            // Each colour has its own word.
            case ItemKind.Normal or ItemKind.LineCandy or ItemKind.Wrapped or ItemKind.Harvest:
                return Line(GameLogic.GetSpriteFont(item.ItemKind, campaign, item.Color),
                    LanguageUtils.GetUnits(item.Count, key + EnumText.Name(item.Color), null));
            case ItemKind.None:
                return Line(GameLogic.GetSpriteFont(item.ItemKind, campaign, item.Color), Localization.Get(key));
            default:
                return Line(GameLogic.GetSprite(item.ItemKind, campaign, item.Color), LanguageUtils.GetUnits(item.Count, key, null));
        }
        string Line(string sprite, string word) => $"{Numbers.Write(item.Count)} [{sprite}] {word}";
    }
}
