/*
 * Fills one shop row from a BuyItemObject, which writes its own image, texts, count and price into
 * the row's widgets. Buy hands ReInit to the item's purchase, so the same row can be refilled.
 */
namespace Mirelglow;

/// <summary>A row of the <see cref="BuyItemList"/>.</summary>
public sealed class BuyScreenItemButton : ShopEntry
{
    public LabelWidget? headerLabel, descrLabel, itemCountDescr, itemCountSmall;
    public SpriteWidget? icon;
    public Sprite2DWidget? icon2D;
    public TextureWidget? iconTexture;
    public required PriceButton buyButton;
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
        // Each refill comes here again, but PriceButton keeps its first action. Buy reads
        // buyItemObject at the press, so the item set last is bought.
        buyButton.SetAction(Buy);
    }

    public void Buy() => buyItemObject?.Buy(ReInit);
    public void ReInit() => SetBuyItemObject(buyItemObject!);
    public void ClosePopup() => onClose?.Invoke();
}
