namespace Mirelglow;

// The confirmations after a gift or a request has gone out. Not built yet: they close at once.

public static class GiftSentPopup
{
    public static void ShowPopup(Action? onClose) => onClose?.Invoke();
}

public static class MultipleGiftSentPopup
{
    public static void ShowPopup(Action? onClose) => onClose?.Invoke();
}

public static class GiftRequestedPopup
{
    public static void ShowPopup(Action? onClose) => onClose?.Invoke();
}
