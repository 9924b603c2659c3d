namespace Mirelglow;

/// <summary>Logs in as who the player is for one method of login. The answer is a <see cref="LoginToken"/>.</summary>
[MissingTextsAreNone]
public class AuthRequest : AbstractRequest
{
    [Json] public string? uid, email, password;
    /// <summary>It stands in the address, not in the body.</summary>
    public string? authMethod;
    [Json] public string? game, version;
    /// <summary>0 when the player was not asked.</summary>
    [Json] public int age;

    public AuthRequest() { }

    public AuthRequest(string? uid, string? authMethod = null)
    {
        this.uid = uid;
        this.authMethod = authMethod;
        email = Prefs.GetString(PrefsKind.login, "");
        password = Prefs.GetString(PrefsKind.password, "");
        game = The.config.gameId;
        version = The.config.Version;
        age = EngineAdManager.GetAge();
    }

    public override string url => "account/" + authMethod;

    /// <summary>Not for the log: with most methods, who knows the uid can log in.</summary>
    public override string ToString() => $"Uid: {uid}, Email: {email}, AuthType: {authMethod}";
}

/// <summary>A login whose method needs more than the uid.</summary>
public sealed class AuthRequestWithData : AuthRequest
{
    [Json] public string? data;

    public AuthRequestWithData() { }
    public AuthRequestWithData(string? uid, string authMethod, string? data) : base(uid, authMethod) => this.data = data;

    public override string ToString() => $"{base.ToString()}, Data: {data}";
}

/// <summary>A login by what a store calls the device or its owner.</summary>
public sealed class DeviceAuthRequest : AuthRequest
{
    [Json] public string? partner, data;

    public DeviceAuthRequest() { }
    public DeviceAuthRequest(string? uid, string partner, string data) : base(uid) => (this.partner, this.data) = (partner, data);

    public override string url => "account/deviceauth";
}

/// <summary>A login with a social network's account.</summary>
public sealed class FbAuthRequest : AuthRequest
{
    /// <summary>The network's proof.</summary>
    [Json] public string? data;
    /// <summary>Who the player was before.</summary>
    [Json] public string? previousLoginUid;

    public FbAuthRequest() { }

    public FbAuthRequest(string? uid, string authMethod, string? data, string? game, string? previousLoginUid) : base(uid, authMethod)
    {
        this.game = game;
        this.data = data;
        this.previousLoginUid = previousLoginUid;
    }
}
