namespace Mirelglow;

/// <summary>Sells one thing on a popup, which closes when it is bought.</summary>
public abstract class PopupBuyButton : Component
{
    [NotStored] public IngamePopupGeneral? popup;

    protected override void OnCreated() => Init();

    public abstract void Init();

    public void SetPopup(IngamePopupGeneral host) => popup = host;

    public void Close() => popup.Alive()?.CloseIfOpen();

    protected void Purchase(PurchaseKind product)
    {
        Payments.Purchase(product);
        Close();
    }
}
