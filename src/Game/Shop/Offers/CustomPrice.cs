namespace Mirelglow;

/// <summary>For a time one product is charged as another.</summary>
[MissingTextsAreNone]
public sealed class CustomPrice : RequestDecoder<CustomPrice>
{
    [Json] public PurchaseKind originProductId, targetProductId;
    [Json] public string? gameId;
    /// <summary>Unix milliseconds; both ends belong to it.</summary>
    [Json] public long startFrom, startTo;

    public bool NotStarted => Utils.UnixTimeMillis() < startFrom;
    public bool Expired => startTo < Utils.UnixTimeMillis();
    public bool Active => !NotStarted && !Expired;
}

/// <summary>Asks for the game's <see cref="CustomPrice"/>s. It needs no login.</summary>
public sealed class CustomPricesRequest(string? gameId) : AbstractRequest
{
    public override string url => "customPrices/get?gameId=" + gameId;
    public override string Serialize() => NoBody;

    public static CustomPricesRequest CreateRequest(string? gameId) => new(gameId);
}
