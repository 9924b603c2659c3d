namespace Mirelglow;

/// <summary>What the server says at a login.</summary>
public sealed class LoginData : IRecord
{
    /// <summary>Waiting to be shown.</summary>
    [Json] public List<BonusResponse> bonuses = [];
}
