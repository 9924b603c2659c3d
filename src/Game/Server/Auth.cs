namespace Mirelglow;

/// <summary>The player's login.</summary>
public static class Auth
{
    sealed class Login
    {
        public AuthData? Current;
        public LoginData? Answer;
    }

    static Login State => Host.Current.State<Login>();

    /// <summary>None until the server has accepted a login.</summary>
    public static AuthData? currentAuth { get => State.Current; set => State.Current = value; }

    /// <summary>What the server said at the last login.</summary>
    public static LoginData? loginData { get => State.Answer; set => State.Answer = value; }

    public static bool IsAuthorized() => currentAuth != null;

    /// <summary>Whether this build talks to the game server at all.</summary>
    public static bool IsAuthEnabled() => !The.config.HasFlag(Flag.AuthDisabled) && The.partnerSetup.currentPartnerConfig is { authDisabled: false };

    /// <summary>Empty without a partner service.</summary>
    public static string GetClientUid() => "";

    public static bool CanLogin() => false;
}

/// <summary>An accepted login: every request that needs one carries its token.</summary>
public sealed class AuthData(string loginToken)
{
    public void WrapRequest(AbstractRequest request) => request.AddHeader(AbstractRequest.LoginHeader, loginToken);
}
