namespace Mirelglow;

/// <summary>What friends and the game have sent, until the player accepts or declines it.</summary>
public sealed class Mailbox : IRecord
{
    const long GiftMilliseconds = 3 * TimeSpan.MillisecondsPerDay;

    /// <summary>In the order of arrival.</summary>
    [Json] public List<MailboxItem> items = [];

    public int Count()
    {
        Expire();
        return items.Count;
    }

    public List<MailboxItem> GetItems()
    {
        Expire();
        return items;
    }

    public bool Contains(GiftResponse gift)
    {
        Expire();
        return items.Exists(item => item.id == gift.id);
    }

    /// <summary>False when it is there already. Not built yet: the rewards in its data stay unread.</summary>
    public bool Add(GiftResponse gift) => !Contains(gift)
        && Add(new MailboxItem(gift.id, gift.type, gift.uid, Utils.UnixTimeMillis() + GiftMilliseconds, gift.date, []) { data = gift.data });

    public bool Add(MailboxItem item)
    {
        items.Add(item);
        Saves.SaveProgress();
        return true;
    }

    public void Expire()
    {
        int removed = items.RemoveAll(item =>
        {
            bool expired = item?.Expired() ?? true;
            if (expired) Log.Info($"{item} expired");
            return expired;
        });
        if (removed > 0) Saves.SaveProgress();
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
