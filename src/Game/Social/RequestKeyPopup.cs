namespace Mirelglow;

/// <summary>A friend asks for a key.</summary>
public static class RequestKeyPopup
{
    public static bool PopupExists() => false;

    public static void ShowPopup(GiftResponse giftResponse, List<GiftResponse> currentGifts, GiftType giftType, Action? onClose) => onClose?.Invoke();
}
