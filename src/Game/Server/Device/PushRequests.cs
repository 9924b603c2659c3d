namespace Mirelglow;

// The factories give none without a login.

/// <summary>Tells the server how push messages reach this device.</summary>
[MissingTextsAreNone]
public abstract class RegisterPushRequest : AbstractRequest
{
    /// <summary>The push service's token.</summary>
    [Json] public string? clientId;
    [Json] public string? platform, type;

    public override string url => "gcm/registerv3";

    protected static T? Create<T>(string? token, string type) where T : RegisterPushRequest, new() => Server.WrapRequest(new T
    {
        clientId = token,
        type = type,
        platform = Device.Facts.Kind switch
        {
            PlatformKind.IOS => "APPLEIOS",
            PlatformKind.Android => "ANDROID",
            _ => "UNKNOWN",
        },
    });
}

public sealed class RegisterFCMRequest : RegisterPushRequest
{
    public const string CloudMessagingType = "FCM";

    public static RegisterFCMRequest? CreateRequest(string? token) => Create<RegisterFCMRequest>(token, CloudMessagingType);
}

/// <summary>For the older protocol.</summary>
public sealed class RegisterGCMRequest : RegisterPushRequest
{
    public const string CloudMessagingType = "GCM";

    public static RegisterGCMRequest? CreateRequest(string? token) => Create<RegisterGCMRequest>(token, CloudMessagingType);
}

/// <summary>This device wants no more push messages.</summary>
public abstract class UnregisterPushRequest : AbstractRequest
{
    public override string url => "gcm/unregister";
    public override string Serialize() => NoBody;
}

public sealed class UnregisterFCMRequest : UnregisterPushRequest
{
    public static UnregisterFCMRequest? CreateRequest() => Server.WrapRequest(new UnregisterFCMRequest());
}

public sealed class UnregisterGCMRequest : UnregisterPushRequest
{
    public static UnregisterGCMRequest? CreateRequest() => Server.WrapRequest(new UnregisterGCMRequest());
}
