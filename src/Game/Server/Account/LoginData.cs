namespace Mirelglow;

/// <summary>What the server said at a login, and the bonuses that wait to be shown.</summary>
public sealed class LoginData
{
    /// <summary>The token's own list. Pings add to it, screens take from its front.</summary>
    public readonly List<BonusResponse> bonuses;
    public readonly LoginToken? loginToken;

    public LoginData(LoginToken? loginToken)
    {
        Log.Info(loginToken == null ? "New login token is NULL" : "New login token arrived");
        this.loginToken = loginToken;
        bonuses = loginToken?.bonuses ?? [];
    }
}
