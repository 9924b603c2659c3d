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
        return GuiSettings.GetInstance() == null ? name : GuiSettings.GetCampaignSpriteFont(name, currentCampaign);
    }

    public static string GetSpriteCell(CellKind startItem, Campaign currentCampaign, ColorKind startColor) =>
        OfCampaign(GetSpriteCellBase(startItem, startColor), currentCampaign);

    // Without an interface there are no looks to choose from.
    static string OfCampaign(string name, Campaign campaign) =>
        GuiSettings.GetInstance() == null ? name : GuiSettings.GetCampaignSprite(name, campaign);

    public static string GetSpriteBase(ItemKind startItem, ColorKind startColor)
    {
        string colour = EnumText.Name(startColor);
        switch (startItem)
        {
            case ItemKind.None: return "";
            case ItemKind.Normal or ItemKind.Wrapped or ItemKind.Harvest or ItemKind.LineHorizontal or ItemKind.LineVertical
                or ItemKind.BonusTime or ItemKind.BonusBooster:
                return EnumText.Name(startItem) + colour;
            case ItemKind.LineCandy: return "LineHorizontal" + colour;
            case ItemKind.Bomb or ItemKind.BombDefused: return "Bomb" + colour;
            case ItemKind.BonusTurn: return "BonusMove" + colour;
            case ItemKind.Cake: return "CakeCandy";
            case ItemKind.Jelly: return EnumText.Name(CellKind.Jelly3);
            case ItemKind.NormalWithChangeling: return EnumText.Name(ItemKind.AnyChangeling);
            case ItemKind.NonEmpty_OnlyFollow or ItemKind.Special_OnlyFollow or ItemKind.Water_OnlyFollow or ItemKind.LastRow_OnlyFollow
                or > ItemKind.WrappedBomb:
                Log.Error("Unknown GetSprite for:" + EnumText.Name(startItem));
                return "";
            default: return EnumText.Name(startItem);
        }
    }

    public static string GetSpriteCellBase(CellKind startItem, ColorKind startColor)
    {
        if (startItem == CellKind.Normal) return "Block";
        if (EnumText.Values<CellKind>().Contains(startItem)) return EnumText.Name(startItem);
        Log.Error("Unknown start item:" + EnumText.Name(startItem));
        return "";
    }
}
