namespace Mirelglow;

/// <summary>The answer to a ping: what has come in for the player. The short name travels with it.</summary>
[MissingTextsAreNone]
public sealed class P : RequestDecoder<P>
{
    [Json] public List<GiftResponse>? gifts;
    /// <summary>The level of statistics that the server wants; 0 leaves it.</summary>
    [Json] public int sl;
    /// <summary>The same for analytics; none leaves it.</summary>
    [Json] public string? analytics;
    [Json] public List<BonusResponse>? bonuses;
    /// <summary>Changes with all that the server says of events, prices and levels' limits; 0 from servers that don't tell.</summary>
    [Json] public int catalogue;

    public override void OnDeserialized()
    {
        gifts?.RemoveAll(gift => gift == null);
        bonuses?.RemoveAll(bonus => bonus == null);
    }
}
