namespace Mirelglow;

/// <summary>One message in the mailbox.</summary>
public sealed class MailboxItem : IRecord
{
    /// <summary>The server's; empty for the game's own messages.</summary>
    [Json] public string? id;
    [Json] public GiftType type;
    [Json] public string? senderUid, data;
    /// <summary>Unix milliseconds.</summary>
    [Json] public long expires, sentTime;
    /// <summary>What the player gets for accepting.</summary>
    [Json] public List<BonusItem> items = [];
    [Json] public string? message, sender;

    public MailboxItem() { }

    public MailboxItem(string? id, GiftType type, string? senderUid, long expires, long sentTime, List<BonusItem> items)
    {
        this.id = id;
        this.type = type;
        this.senderUid = senderUid;
        this.expires = expires;
        this.sentTime = sentTime;
        this.items = items;
    }

    public bool Expired() => expires < Utils.UnixTimeMillis();
}
