namespace Mirelglow;

/// <summary>The server's answer to a login.</summary>
[MissingTextsAreNone]
public sealed class LoginToken : RequestDecoder<LoginToken>
{
    /// <summary>Every later request carries it. Never for the log.</summary>
    [Json] public string? loginToken;
    [Json] public string? data;
    [Json] public List<BonusResponse>? bonuses;
    [Json] public bool newAccount;
    /// <summary>Unix milliseconds: when the server's next day begins.</summary>
    [Json] public long nextDayServerTime;
    [Json] public bool hasPurchased;

    public override void OnDeserialized() => bonuses?.RemoveAll(bonus => bonus == null);
}
