namespace Mirelglow;

/// <summary>A button that logs in with one partner's network.</summary>
public sealed class PartnerLoginButton : Component
{
    /// <summary>When it is not set, the object's name tells it.</summary>
    public PartnerKind partner;
    /// <summary>When it is not set, the one on the same object.</summary>
    public Button? button;

    protected override void OnCreated() => ManualAwake();

    public void ManualAwake()
    {
        if (button == null)
        {
            button = Get<Button>();
            button?.OnClick.Clear();
        }
        if (partner != PartnerKind.None) return;
        partner = Name switch
        {
            "ConnectWithFBButton" => PartnerKind.Facebook,
            "ConnectWithOkButton" => PartnerKind.Ok,
            "ConnectWithGoogleButton" => PartnerKind.GooglePlus,
            "ConnectWithKakaoButton" => PartnerKind.Kakao,
            _ => PartnerKind.None,
        };
    }
}
