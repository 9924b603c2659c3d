namespace Mirelglow;

/// <summary>Offers a subscription. Without a payment service there is none.</summary>
public static class SubscriptionPopup
{
    public static void ShowPopup(Action? onClose) => onClose?.Invoke();
}
