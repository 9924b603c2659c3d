namespace Mirelglow;

/// <summary>One message in the mailbox.</summary>
public sealed class MailboxItem : IRecord
{
    const int LongestCallForHelp = 60;

    /// <summary>The server's; empty for the game's own messages.</summary>
    [Json] public string? id;
    [Json] public GiftType type;
    [Json] public string? senderUid, data;
    /// <summary>Unix milliseconds, the first by the clock of saves.</summary>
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

    /// <inheritdoc cref="ParseData"/>
    public MailboxItem(string? id, GiftType type, string? senderUid, string? data, long expires, long sentTime)
        : this(id, type, senderUid, expires, sentTime, [])
    {
        this.data = data;
        ParseData(type, data);
    }

    /// <summary>The game's own letters and the server's have no sender.</summary>
    public bool IsFromGame => string.IsNullOrEmpty(senderUid) || senderUid == Auth.GetClientUid();

    /// <summary>Not yet in the last millisecond.</summary>
    public bool Expired() => Timestamp.OfUtc(Utils.FromUnixTimeMillis(expires - Mailbox.ExpirationTime))
        .LeftToKeep(TimeSpan.FromMilliseconds(Mailbox.ExpirationTime + 1)) == TimeSpan.Zero;

    /// <summary>Reads rewards, words and sender out of a gift's data.</summary>
    /// <exception cref="FormatException">It is not what a gift of this kind carries.</exception>
    public void ParseData(GiftType giftType, string? text)
    {
        items = [];
        if (string.IsNullOrEmpty(text)) items.Add(new BonusItem { type = EnumText.Name(giftType), item = "", amount = 1 });
        else if (giftType is GiftType.ITEM_REQUEST or GiftType.ITEM_RESPONSE)
        {
            message = ForeignText.Plain(Read(text).GetString("text"), LongestCallForHelp);
            sender = Friends.GetSender(senderUid).ShownName;
        }
        else if (!text.StartsWith('{')) message = text;
        else
        {
            var letter = Read(text);
            if (letter.Has("items"))
                items = [.. (letter.GetArray("items") ?? throw new FormatException("its items are no list")).Select(ReadBonus)];
            message = letter.GetStringOrNone("message");
            sender = letter.GetStringOrNone("sender");
        }
    }

    static JsonObject Read(string text) =>
        (text.StartsWith('{') ? JsonObject.Parse(text, "A gift's data") : null) ?? throw new FormatException("its data is no JSON object");

    static BonusItem ReadBonus(JsonValue entry) =>
        entry is JsonObject bonus && bonus.GetString("type") is { } type && bonus.GetString("item") is { } item
        && bonus["amount"] is { Kind: JsonKind.Long, AsLong: >= int.MinValue and <= int.MaxValue } amount
            ? new BonusItem { type = type, item = item, amount = amount.AsInt }
            : throw new FormatException($"{entry} is no reward");

    public override string ToString() => $"{EnumText.Name(type)} {id}";
}
