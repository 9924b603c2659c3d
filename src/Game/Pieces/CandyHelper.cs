namespace Mirelglow;

/// <summary>What must be known about a kind of piece without having one.</summary>
public static class CandyHelper
{
    public static bool IsCreme(ItemKind kind) => kind is ItemKind.Creme1 or ItemKind.Creme2 or ItemKind.Creme3 or ItemKind.Creme4;

    /// <summary>It can be made in colours.</summary>
    public static bool HasColor(ItemKind kind) => PieceSetup.Of(kind) is { Make: not null, LastColour: > ColorKind.None };

    /// <summary>Not for colourless pieces, nor for those that match only their own kind.</summary>
    public static bool IsRealColor(ColorKind color) => color is > ColorKind.None and < ColorKind.Special;

    public static bool IsMultiCellCandy(ItemKind kind) => PieceSetup.Of(kind).Size > 1;

    public static void GetCandyDimensions(ItemKind kind, out int width, out int height) => width = height = PieceSetup.Of(kind).Size;

    /// <summary>One line of a goal, such as "20 [NormalRed1] red candies"; none for a count of 0.</summary>
    public static string? GetItemCountDescription(ItemCount item, Campaign campaign)
    {
        if (item.Count <= 0) return null;
        string key = "ItemKind" + EnumText.Name(item.ItemKind);
        switch (item.ItemKind)
        {
            case var kind when PieceSetup.Of(kind).Has(PieceTraits.HasWordForEachColour):
                return Line(GameLogic.GetSpriteFont(item.ItemKind, campaign, item.Color),
                    LanguageUtils.GetUnits(item.Count, key + EnumText.Name(item.Color), null));
            case ItemKind.None:
                return Line(GameLogic.GetSpriteFont(item.ItemKind, campaign, item.Color), Localization.Get(key));
            default:
                return Line(GameLogic.GetSprite(item.ItemKind, campaign, item.Color), LanguageUtils.GetUnits(item.Count, key, null));
        }
        string Line(string sprite, string word) => LanguageUtils.WithPicture(item.Count, $"[{sprite}]", word);
    }
}
