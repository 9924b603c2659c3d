namespace Mirelglow;

/// <summary>A thing that the shop sells for rubies.</summary>
public abstract class BuyItemObject
{
    /// <param name="reinit">Shows the new counts.</param>
    public abstract void Buy(Action? reinit);

    public abstract void GetHeader(LabelWidget? label);
    public abstract void GetDescr(LabelWidget? label);

    /// <summary>How many the player has.</summary>
    public abstract string GetCount();
    public abstract string GetCountText();

    /// <summary>Rubies.</summary>
    public abstract int GetPrice();
    public abstract string GetPriceText();

    /// <summary>Shows its picture on one of them and hides the others.</summary>
    public abstract void SetImage(SpriteWidget? sprite, Sprite2DWidget? sprite2D, TextureWidget? texture);

    public void ShowCountAndPrice(LabelWidget? count, LabelWidget? countText, PriceButton button)
    {
        count?.Text = GetCount();
        countText?.Text = GetCountText();
        button.SetPrice(GetPrice(), RewardType.RUBIES);
        button.SetText(GetPriceText());
    }
}
