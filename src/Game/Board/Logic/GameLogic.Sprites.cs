/*
 * Turns item and cell kinds into sprite names in two steps: a base name from kind and colour, then
 * the campaign's variant from GuiSettings. Without a GuiSettings instance the base name is
 * returned unchanged. A kind without a picture gives an empty name, which still goes through the
 * campaign step.
 */
namespace Mirelglow;

public partial class GameLogic
{
    /// <summary>The picture that shows a kind of piece in a campaign.</summary>
    public static string GetSprite(ItemKind startItem, Campaign currentCampaign, ColorKind startColor) =>
        OfCampaign(GetSpriteBase(startItem, startColor), currentCampaign);

    /// <summary>The same as a symbol inside texts.</summary>
    public static string GetSpriteFont(ItemKind startItem, Campaign currentCampaign, ColorKind startColor)
    {
        string name = GetSpriteBase(startItem, startColor);
        return GuiSettings.instance == null ? name : GuiSettings.GetCampaignSpriteFont(name, currentCampaign);
    }

    public static string GetSpriteCell(CellKind startItem, Campaign currentCampaign, ColorKind startColor) =>
        OfCampaign(GetSpriteCellBase(startItem, startColor), currentCampaign);

    // Without an interface there are no looks to choose from.
    static string OfCampaign(string name, Campaign campaign) =>
        GuiSettings.instance == null ? name : GuiSettings.GetCampaignSprite(name, campaign);

    public static string GetSpriteBase(ItemKind startItem, ColorKind startColor)
    {
        if (startItem == ItemKind.None) return "";
        var piece = PieceSetup.Of(startItem);
        // The colour is appended only if the piece's LastColour is not None, so for other pieces
        // startColor has no effect.
        if (piece.Picture is { } name) return piece.LastColour == ColorKind.None ? name : name + EnumText.Name(startColor);
        Log.Error("Unknown GetSprite for:" + EnumText.Name(startItem));
        return "";
    }

    public static string GetSpriteCellBase(CellKind startItem, ColorKind startColor)
    {
        // Must precede the enum test, which would also accept Normal and return its own name
        // instead of "Block".
        if (startItem == CellKind.Normal) return "Block";
        if (EnumText.Values<CellKind>().Contains(startItem)) return EnumText.Name(startItem);
        Log.Error("Unknown start item:" + EnumText.Name(startItem));
        return "";
    }
}
