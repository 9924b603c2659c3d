/*
 * Shows nothing: PopupExists answers false, and ShowPopup runs onClose at once.
 */
namespace Mirelglow;

/// <summary>A friend sent a life.</summary>
public static class ReceivedGiftPopup
{
    public static bool PopupExists() => false;

    public static void ShowPopup(GiftResponse giftResponse, List<GiftResponse> currentGifts, GiftType giftType, Action? onClose) => onClose?.Invoke();
}
