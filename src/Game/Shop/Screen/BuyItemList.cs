namespace Mirelglow;

/// <summary>Everything that the economy sells for rubies, whatever is being played.</summary>
public sealed class BuyItemList : ShopList
{
    /// <summary>Copied for each row.</summary>
    public BuyScreenItemButton button;
    /// <summary>Rows of the template's own, above and below the others.</summary>
    public List<SceneObject> buttonsBefore = [], buttonsAfter = [];
    [NotStored] public List<BuyScreenItemButton> buyScreenButtonList = [];

    public void ClosePopup() => onClose?.Invoke();

    protected override void AddRows()
    {
        button.Owner.Active = false;
        foreach (var item in The.rubySetup.GetBuyItemsList())
        {
            buyScreenButtonList.Add(AddRow(button));
            buyScreenButtonList[^1].InitButton(item, ClosePopup);
        }
        foreach (var first in buttonsBefore) first.SiblingIndex = 0;
        foreach (var last in buttonsAfter) last.SiblingIndex = last.Parent!.Children.Count - 1;
    }
}

/// <summary>A row of the <see cref="BuyItemList"/>.</summary>
public sealed class BuyScreenItemButton : ShopEntry
{
    public LabelWidget? headerLabel, descrLabel, itemCountDescr, itemCountSmall;
    public SpriteWidget? icon;
    public Sprite2DWidget? icon2D;
    public TextureWidget? iconTexture;
    public PriceButton buyButton;
    [NotStored] public BuyItemObject? buyItemObject;
    [NotStored] public Action? onClose;

    public void InitButton(BuyItemObject item, Action? close)
    {
        onClose = close;
        SetBuyItemObject(item);
    }

    public void SetBuyItemObject(BuyItemObject item)
    {
        buyItemObject = item;
        item.SetImage(icon, icon2D, iconTexture);
        item.GetHeader(headerLabel);
        item.GetDescr(descrLabel);
        item.ShowCountAndPrice(itemCountSmall, itemCountDescr, buyButton);
        buyButton.SetAction(Buy);
    }

    public void Buy() => buyItemObject?.Buy(ReInit);
    public void ReInit() => SetBuyItemObject(buyItemObject!);
    public void ClosePopup() => onClose?.Invoke();
}
