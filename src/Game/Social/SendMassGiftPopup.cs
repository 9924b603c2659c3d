namespace Mirelglow;

/// <summary>Sends a gift to many friends. There is no network of friends yet, so nobody gets here.</summary>
public static class SendMassGiftPopup
{
    public static void ShowPopup(GiftType giftType, Action? onClose) => onClose?.Invoke();
}
