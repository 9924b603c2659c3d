/*
 * Presents the subscription that activeTabType selects. InitData takes one order, and the price,
 * the buy click and the reward list all come from it. Buy does not wait for an outcome: OnFrame
 * compares the held state with the one last shown, swaps the buy and unsubscribe buttons when they
 * differ, and closes the popup after a purchase.
 */
namespace Mirelglow;

public enum SubType { Weekly = 0, Monthly = 1 }

/// <summary>One subscription: what it brings, and a button that buys it or, once it is held, ends it.</summary>
public sealed class SubscriptionPanel : Component
{
    public SubType activeTabType;
    public LabelWidget? headerLabel, moreLabel, everyLabel, chargesLabel, trialLabel;
    public SubscriptionViewRewards? offerView;
    public required Button buyButton;
    public required LabelWidget priceLabel;
    public Button? unsubButton;
    /// <summary>Closes when the subscription has been bought.</summary>
    public SubscriptionPopup? popup;

    /// <summary>
    /// An empty order until InitData replaces it, so activeOffer lists the real goods only after
    /// that.
    /// </summary>
    Order order = new();
    /// <summary>
    /// The state the buttons show now, not a live answer; OnFrame needs the difference to notice a
    /// change.
    /// </summary>
    bool isHeld;

    bool IsWeekly => activeTabType == SubType.Weekly;
    PurchaseKind Product => IsWeekly ? PurchaseKind.vip_subscription_weekly : PurchaseKind.vip_subscription_monthly;

    /// <summary>What it lists, taken from the price table so that it promises what is given.</summary>
    public OfferData activeOffer => new()
    {
        rewards = order.IsBundle ? order.Goods
            : [.. order.Goods, new(RewardType.NOADS, 0), new(RewardType.DISCOUNT, GlobalSetup.GetBoosterDiscount(Product))],
    };

    protected override void OnCreated()
    {
        InitData();
        unsubButton?.OnClick.Set(() =>
            ConfirmPopup.ShowPopup(Localization.Get("UnsubscribeQuestion"), Localization.Get("Unsubscribe"), UnSubscribe, null));
    }

    public void InitData()
    {
        // Must come first: the price texts and activeOffer below read this order.
        order = Order.For(Product);
        headerLabel?.Text = Localization.Get(IsWeekly ? "SubscriptionWeekly" : "SubscriptionMonthly");
        moreLabel?.Text = Localization.Get("SubscriptionMore");
        everyLabel?.Text = Localization.Get(IsWeekly ? "SubscriptionEveryWeek" : "SubscriptionEveryMonth");
        chargesLabel?.Text = Localization.Get(IsWeekly ? "SubscriptionChargesWeekly" : "SubscriptionChargesMonthly");
        if (IsWeekly) trialLabel?.Text = Localization.Format("weekPriceTrial", order.Price);
        priceLabel.Text = order.Price;
        buyButton.OnClick.Set(Buy);
        offerView?.InitOfferData(activeOffer);
        CheckSubscription();
    }

    protected override void OnFrame()
    {
        if (isHeld == Subscriptions.IsHeld(Product)) return;
        CheckSubscription();
        // Reached only on a change, so opening the panel with a held subscription does not close
        // the popup, nor does ending one.
        if (isHeld) popup?.CloseOnceOnTop();
    }

    public void CheckSubscription()
    {
        isHeld = Subscriptions.IsHeld(Product);
        buyButton.Owner.Active = !isHeld;
        unsubButton?.Owner.Active = isHeld;
    }

    public void Buy()
    {
        Log.Info("BUYING @ DISCOUNT: purchase type " + order.chosen);
        Payments.Purchase(order);
    }

    /// <summary>Ends every subscription that is held.</summary>
    public void UnSubscribe()
    {
        // Covers the other panel's product too; that panel swaps its buttons in its own OnFrame.
        foreach (var product in Subscriptions.All) Subscriptions.End(product);
    }
}
