/*
 * Shows the popup through PrefabLibrary; when that fails it is merely logged, and the caller goes
 * on without a popup or an error.
 */
namespace Mirelglow;

/// <summary>Offers the subscriptions, each on its <see cref="SubscriptionPanel"/>.</summary>
public sealed class SubscriptionPopup : IngamePopup, IAsksForMoney
{
    public static bool PopupExists() => PopupManager.PopupExists<SubscriptionPopup>();

    public static void ShowPopup(Action? onClose)
    {
        if (!PrefabLibrary.TryShow<SubscriptionPopup>(onClose)) Log.Info("SubscriptionPopup not found!");
    }

    public override bool AutofocusSetFromCode() => true;
}
