namespace Mirelglow;

/// <summary>Sells one thing on a popup, which closes when it is bought.</summary>
public abstract class PopupBuyButton : Component
{
    [NotStored] public IngamePopupGeneral? popup;

    protected override void OnCreated() => Init();

    public abstract void Init();

    public void SetPopup(IngamePopupGeneral host) => popup = host;

    public void Close() => popup.Alive()?.CloseIfOpen();

    /// <param name="shown">The one whose price stands on the button.</param>
    protected void Purchase(Order shown) => Payments.Purchase(shown, whenPaid: () => popup?.CloseOnceOnTop());
}
