namespace Mirelglow;

/// <summary>Sends a gift to many friends. Without a network of friends it closes at once.</summary>
public static class SendMassGiftPopup
{
    public static void ShowPopup(GiftType giftType, Action? onClose) => onClose?.Invoke();
}
