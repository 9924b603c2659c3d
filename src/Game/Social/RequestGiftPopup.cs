namespace Mirelglow;

/// <summary>A friend asks for a life.</summary>
public static class RequestGiftPopup
{
    public static bool PopupExists() => false;

    public static void ShowPopup(GiftResponse giftResponse, List<GiftResponse> currentGifts, GiftType giftType, Action? onClose) => onClose?.Invoke();
}
