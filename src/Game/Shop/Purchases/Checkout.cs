using System.Globalization;

namespace Mirelglow;

/// <summary>
/// Takes orders to the store and delivers what it has charged, exactly once. The goods and the note of their order reach the
/// disk in one step; the store is told a frame later. An order that it shows again after a kill is recognised by that note.
/// </summary>
public sealed class Checkout : Component
{
    const string DeliveredKey = "deliveredOrder";

    readonly TestStore store = new();
    bool hasSetPrices;

    public static Checkout? instance => Current<Checkout>.Value;

    /// <summary>The player is in the store, or goods are about to come.</summary>
    public bool IsBusy => store.IsOpen || Receipt != null;

    /// <summary>
    /// The order whose turn it is. An offer's boosters and stars go into the progress: it waits until the player's own is there, and holds
    /// up no other.
    /// </summary>
    Order? Receipt => store.Paid.Find(IsDelivered)
        ?? store.Paid.Find(static order => !order.IsBundle || The.progress != null && The.gameKind == GameKind.Campaign);

    static bool IsDelivered(Order order) => Store.Get(DeliveredKey, "") == order.id;

    protected override void OnCreated() => Current<Checkout>.Value = this;

    /// <summary>One at a time: a second tap on the button begins nothing.</summary>
    public void Begin(Order order)
    {
        if (IsBusy) Log.Info("A purchase is under way, not beginning one of " + order.product);
        else if (The.partnerSetup.currentPartnerConfig.prices.ContainsKey(order.product)) store.Buy(order);
        else
        {
            Log.Warning("The store does not sell " + order.product);
            PaymentErrorPopup.ShowPopup();
        }
    }

    public void Cancel(PurchaseKind subscription) => store.Cancel(subscription);

    protected override void OnFrame()
    {
        if (Wealth.playerWealth == null) return;
        if (!hasSetPrices) Subscriptions.SyncBoosterPrices();
        hasSetPrices = true;
        if (Receipt is { } order) Settle(order);
        else RenewWhatIsDue();
    }

    void Settle(Order order)
    {
        if (IsDelivered(order))
        {
            store.Finish(order);
            return;
        }
        Store.Set(DeliveredKey, order.id);
        FrameSave.Ask();
        Payments.PurchaseMade(order);
        order.whenPaid?.Invoke();
        TarvikHelper.OnPurchaseMade(EnumText.Name(order.product),
            Payments.GetItemPriceReal(order.product).ToString(CultureInfo.InvariantCulture), Payments.GetCurrencySymbol());
    }

    void RenewWhatIsDue()
    {
        foreach (var subscription in Subscriptions.All)
        {
            if (!store.IsDue(subscription)) continue;
            // A wallet that was lost holds none.
            if (Subscriptions.IsHeld(subscription))
                store.Charge(Order.Of(subscription, charged: subscription));
            else store.Cancel(subscription);
        }
    }
}
