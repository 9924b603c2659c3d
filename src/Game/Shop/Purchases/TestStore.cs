namespace Mirelglow;

/// <summary>
/// Stands where a store would, and charges nothing. Like a real one it keeps its own books: a paid order stays in them
/// until the game says that it is delivered, whatever happens to the game meanwhile. Subscriptions renew until they are cancelled.
/// </summary>
public sealed class TestStore
{
    const string Key = "testStore";

    readonly StoreBooks books = IntegrationUtils.ReadPrefs<StoreBooks>(Key)!;
    TestStorePopup? dialog;

    /// <summary>The player is being asked.</summary>
    public bool IsOpen => dialog != null;

    /// <summary>The orders that are paid for and not yet finished, oldest first.</summary>
    public List<Order> Paid => books.paid;

    public void Buy(Order order) => dialog = TestStorePopup.ShowPopup(order, () => Charge(order), PaymentErrorPopup.ShowPopup);

    /// <summary>Without asking. A subscription's period begins now, so those that passed unplayed bring nothing.</summary>
    public void Charge(Order order)
    {
        order.id = Guid.NewGuid().ToString("N");
        books.paid.Add(order);
        if (!order.IsBundle && Subscriptions.DaysOf(order.chosen) is > 0 and int days)
            books.subscriptions[order.chosen] = Utils.UnixTimeMillis((Timestamp.Now + LeftOf(order.chosen) + TimeSpan.FromDays(days)).Utc);
        books.charged[order.chosen] = Timestamp.Now;
        Save();
    }

    /// <summary>The goods are safe with the player.</summary>
    public void Finish(Order order)
    {
        books.paid.Remove(order);
        Save();
    }

    /// <summary>Its period is over, and it has not been cancelled yet.</summary>
    public bool IsDue(PurchaseKind subscription) =>
        books.subscriptions.ContainsKey(subscription) && LeftOf(subscription) == TimeSpan.Zero;

    TimeSpan LeftOf(PurchaseKind subscription)
    {
        var paid = books.charged.GetValueOrDefault(subscription);
        return paid.LeftToKeep(Timestamp.OfUtc(Utils.FromUnixTimeMillis(books.subscriptions.GetValueOrDefault(subscription))) - paid);
    }

    public void Cancel(PurchaseKind subscription)
    {
        if (books.subscriptions.Remove(subscription)) Save();
    }

    void Save() => IntegrationUtils.SaveToPrefs(Key, books);
}

/// <summary>What the test store remembers.</summary>
public sealed class StoreBooks : RequestDecoder<StoreBooks>
{
    [Json] public List<Order> paid = [];
    /// <summary>The end of each, in Unix milliseconds.</summary>
    [Json] public Dictionary<PurchaseKind, long> subscriptions = [];
    /// <summary>When each was last paid for.</summary>
    [Json] public Dictionary<PurchaseKind, Timestamp> charged = [];

    public override void OnDeserialized() => paid.RemoveAll(order => order == null);
}
