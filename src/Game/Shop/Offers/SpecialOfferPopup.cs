namespace Mirelglow;

/// <summary>An offer as a pack of the shop, with its old price and its new one.</summary>
public sealed class SpecialOfferPopup : SpecialOfferGeneralPopup
{
    public static bool PopupExists() => PopupManager.PopupExists<SpecialOfferPopup>();

    public static void ShowPopup(OfferData offer, Func<float>? timerFunction, Action? onClose) =>
        Prepare<SpecialOfferPopup>(offer, timerFunction, onClose)?.StartAnimation();
}
