namespace Mirelglow;

/// <summary>Kept on the device once the player has logged in through a partner's network.</summary>
[MissingTextsAreNone]
public sealed class AuthorizationInfo : RequestDecoder<AuthorizationInfo>
{
    [Json] public string? uid;
    /// <summary>The network, as the server calls it.</summary>
    [Json] public string? source;

    public AuthorizationInfo() { }
    public AuthorizationInfo(string? uid, string? source) => (this.uid, this.source) = (uid, source);

    /// <summary><see cref="PartnerKind.None"/> for a network that this version doesn't know.</summary>
    public PartnerKind GetPartnerKind() => source switch
    {
        "FACEBOOK" => PartnerKind.Facebook,
        "ODNOKLASSNIKI_RU" => PartnerKind.OkAndroid,
        "KAKAO" => PartnerKind.Kakao,
        "AMAZON" => PartnerKind.Amazon,
        _ => PartnerKind.None,
    };
}
