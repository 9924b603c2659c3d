namespace Mirelglow;

public enum SpecialEventType { SALE_POPUP = 0, FAST_REFILL = 1, ITEM_BONUS = 2, VIDEO_AD = 3 }

/// <summary>Something that the server switches on for a time.</summary>
[MissingTextsAreNone]
public class SpecialEvent : RequestDecoder<SpecialEvent>
{
    [Json] public long id;
    [Json] public SpecialEventType eventType;
    [Json] public string? gameId;
    /// <summary>Unix milliseconds; both ends belong to the event.</summary>
    [Json] public long startFrom, startTo;
    [Json] public string? place, filter;

    public bool NotStarted => Utils.UnixTimeMillis() < startFrom;
    public bool Expired => startTo < Utils.UnixTimeMillis();
    public bool Active => !NotStarted && !Expired;
}
