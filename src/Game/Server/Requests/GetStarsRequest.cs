namespace Mirelglow;

/// <summary>Asks which stars the server knows the player to have.</summary>
public sealed class GetStarsRequest : AbstractRequest
{
    public override string url => "game/getStars";

    /// <summary>None without a login.</summary>
    public static GetStarsRequest? GetGetStarsRequest() => Server.WrapRequest(new GetStarsRequest());
}

public sealed class GetStarsResponse : IRecord
{
    /// <summary>By campaign and level.</summary>
    [Json] public Dictionary<Campaign, Dictionary<int, int>>? stars;
}
