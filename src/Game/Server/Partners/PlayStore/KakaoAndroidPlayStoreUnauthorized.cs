namespace Mirelglow;

/// <summary>The Korean build before its login: it offers that login, and no play.</summary>
public sealed class KakaoAndroidPlayStoreUnauthorized : AndroidPlayStore
{
    public override void Auth(string userID)
    {
        Integration.OnAuthorizationSuccessSaveReady();
        OnAuthorized();
    }

    public override PartnerKind GetCurrentPartnerKind() => PartnerKind.KakaoUnauthorized;
    public override Language GetDefaultLanguage() => Language.Korean;
    public override bool CanPlay() => false;
    public override bool CanLoginWithFacebook() => false;
    public override bool CanLoginWithOk() => false;
    public override bool CanLoginWithKakao() => true;
    public override bool CanLoginWith(PartnerKind kind) => kind == PartnerKind.Kakao;
}
