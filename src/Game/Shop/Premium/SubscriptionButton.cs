/*
 * Opens the subscription popup, and is destroyed at scene start when the network cannot be
 * reached.
 */
namespace Mirelglow;

/// <summary>Leads to the subscriptions while the player has none.</summary>
public sealed class SubscriptionButton : Component
{
    /// <summary>It stays for weekly subscribers.</summary>
    public bool test;

    protected override void OnSceneStart()
    {
        if (Net.IsReachable()) CheckButton();
        else Destroy(Owner);
    }

    public void CheckButton()
    {
        bool monthly = Subscriptions.IsHeld(PurchaseKind.vip_subscription_monthly),
            weekly = Subscriptions.IsHeld(PurchaseKind.vip_subscription_weekly);
        Log.Info("hasMonthlySubscription: " + monthly);
        Log.Info("hasWeeklySubscription: " + weekly);
        // A monthly subscription hides it in any case; a weekly one alone hides it unless test is
        // set.
        Owner.Active = !monthly && (!weekly || test);
        Get<Button>()?.OnClick.Set(ShowOfferPopup);
    }

    /// <summary>
    /// The button may be gone by the time the popup closes, hence the Alive check.
    /// </summary>
    public void ShowOfferPopup() => SubscriptionPopup.ShowPopup(() => this.Alive()?.CheckButton());
}
