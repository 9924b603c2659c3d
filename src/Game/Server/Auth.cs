namespace Mirelglow;

/// <summary>The player's login.</summary>
public static partial class Auth
{
    sealed class Login
    {
        public AuthData? Current;
    }

    /// <summary>None until the server has accepted a login.</summary>
    public static AuthData? currentAuth { get => Host.Current.State<Login>().Current; set => Host.Current.State<Login>().Current = value; }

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
