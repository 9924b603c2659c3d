namespace Mirelglow;

/// <summary>What friends and the game have sent, until the player accepts or declines it.</summary>
public sealed class Mailbox : IRecord
{
    /// <summary>From so many on, each gift that arrives pushes one out; a letter with rewards only when there is nothing else.</summary>
    public const int Capacity = 30;
    /// <summary>How long a gift of the server waits, in milliseconds.</summary>
    public const long ExpirationTime = 3 * TimeSpan.MillisecondsPerDay;
    const int MostGone = 100;

    /// <summary>
    /// In the order of arrival. Those that have run out stay until their room is needed: with a clock that runs ahead it only looks so.
    /// </summary>
    [Json] public List<MailboxItem> items = [];
    /// <summary>The ids of those that have left it, newest last: no save of another device brings them back.</summary>
    [Json] public List<string> gone = [];

    public int Count()
    {
        int count = 0;
        foreach (var item in items)
            if (!item.Expired()) count++;
        return count;
    }

    public List<MailboxItem> GetItems() => items.FindAll(static item => !item.Expired());
    public bool Contains(GiftResponse gift) => items.Exists(item => item.id == gift.id);

    /// <summary>False when it is there already.</summary>
    /// <exception cref="FormatException">Its data is unreadable. Nothing has changed.</exception>
    public bool Add(GiftResponse gift)
    {
        if (Contains(gift)) return false;
        var item = new MailboxItem(gift.id, gift.type, gift.uid, gift.data,
            Utils.UnixTimeMillis(Timestamp.Now.Utc) + ExpirationTime, gift.date);
        // One key is all that a friend can want.
        if (gift.type == GiftType.UNLOCK
            && items.Exists(other => other.type == GiftType.UNLOCK && other.senderUid == gift.uid && !other.Expired()))
            return true;
        FreeOldestMailIfFull();
        item.items.RemoveAll(IsTakenAtOnce);
        return Add(item);
    }

    // Nobody would accept a letter that takes something away.
    static bool IsTakenAtOnce(BonusItem bonus)
    {
        if (bonus.amount >= 0) return false;
        if (bonus.TryProcess(TransactionType.BonusIncome) != null) return true;
        Log.Warning("Wrong bonus type:" + bonus.type);
        return false;
    }

    /// <summary>For the game's own letters, which always find room.</summary>
    public bool Add(MailboxItem item)
    {
        items.Add(item);
        Saves.SaveProgress();
        return true;
    }

    public void FreeOldestMailIfFull()
    {
        if (items.Count >= Capacity)
            Remove(items.MinBy(static item => (item.type == GiftType.MESSAGE && item.items.Count > 0, item.expires))!);
    }

    void Remove(MailboxItem item)
    {
        items.Remove(item);
        // The game's own letters of earlier versions have no id.
        if (!string.IsNullOrEmpty(item.id)) NoteGone([item.id]);
    }

    void NoteGone(IEnumerable<string> ids)
    {
        gone.AddRange(ids);
        gone.RemoveRange(0, Math.Max(0, gone.Count - MostGone));
    }

    /// <summary>
    /// It has come from another device, whose clock says nothing of the time here. No letter with rewards may get lost for that, so they
    /// wait anew.
    /// </summary>
    public void BeginWaitingAnew()
    {
        long end = Utils.UnixTimeMillis(Timestamp.Now.Utc) + ExpirationTime;
        foreach (var letter in items)
            if (letter is { type: GiftType.MESSAGE, items.Count: > 0 }) letter.expires = Math.Max(letter.expires, end);
    }

    /// <summary>
    /// Takes over the letters of another device's mailbox, and lets go of those that were dealt with there. Answers whether there were any.
    /// </summary>
    public bool Join(Mailbox other)
    {
        var goneThere = other.gone.Except(gone).ToList();
        var lacking = other.items.FindAll(letter =>
            !string.IsNullOrEmpty(letter.id) && !gone.Contains(letter.id) && !items.Exists(own => own.id == letter.id));
        items.RemoveAll(letter => goneThere.Contains(letter.id ?? ""));
        items.AddRange(lacking);
        NoteGone(goneThere);
        return goneThere.Count + lacking.Count > 0;
    }

    /// <summary>False when it is gone already.</summary>
    public bool RemoveByMailboxItem(MailboxItem toRemove)
    {
        if (items.Find(item => item == toRemove || !string.IsNullOrEmpty(toRemove.id) && item.id == toRemove.id) is not { } item)
            return false;
        Log.Info("Removing:" + item);
        Remove(item);
        // The next letter moves up to where this one was clicked.
        Ui.SettleClick();
        Friends.ForgetGift(toRemove.id);
        // Or another device would find it there, and be paid too.
        Saves.SaveProgressToServer();
        return true;
    }

    public void RemoveByGiftResponse(GiftResponse gift)
    {
        Friends.ForgetGift(gift.id);
        if (string.IsNullOrEmpty(gift.id) || items.Find(item => item.id == gift.id) is not { } item) return;
        Remove(item);
        Saves.SaveProgress();
    }

    /// <summary>Doesn't save: the account is reset right after.</summary>
    public void CleanAll() => items = [];

    public static bool ShowMailBox()
    {
        bool shown = The.config.HasFlag(Flag.ShowMailBox);
        if (!shown) Log.Error("The mailbox is switched off.");
        return shown;
    }
}
