/*
 * Shows nothing: PopupExists answers false, and ShowPopup goes straight to onClose.
 */
namespace Mirelglow;

/// <summary>A friend sent a key.</summary>
public static class ReceivedKeyPopup
{
    public static bool PopupExists() => false;

    public static void ShowPopup(GiftResponse giftResponse, List<GiftResponse> currentGifts, GiftType giftType, Action? onClose) => onClose?.Invoke();
}
