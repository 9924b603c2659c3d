namespace Mirelglow;

/// <summary>A store's own sign-in in front of another service, which takes over when the sign-in fails.</summary>
public sealed class AmazonPaymentService : ProxyPaymentService
{
    const string Source = "AMAZON";

    public override void Init(string userid)
    {
        InitRubiesForSell();
        Log.Info("Initializing amazon payments...");
    }

    public override AuthRequest GetAuthRequest() => new DeviceAuthRequest("", Source, "");
    public override string GetPartnerName() => Source;
    public override string GetClientId() => "";
    public override bool CanLoginWithFacebook() => false;
    public override bool CanLoginWith(PartnerKind kind) => false;
    public override bool CanInvite(string uid) => false;
    public override void SyncFriends(string syncData) { }
    public override void ShowInviteFriendsNativeUI(List<FriendInfo>? friends, Action? onUIClosed) { }

    public override void OnAuthorized()
    {
        base.OnAuthorized();
        OnlineSaves.InitSystemCoroutine();
        SetAuthorizationInfo(new AuthorizationInfo("", Source).Serialize());
    }

    public static void SetAuthorizationInfo(string data)
    {
        Prefs.SetString(PrefsKind.auth_info, data);
        FrameSave.Ask();
    }

    /// <summary>From the store's kit.</summary>
    public void AuthenticationCallback(bool authenticated)
    {
        if (authenticated)
        {
            Auth("");
            return;
        }
        Log.Info("Not authenticated by amazon");
        DeactivateIntegration();
    }

    /// <summary>From the store's kit.</summary>
    public void FriendsReceivedCallback(bool received) => PostFriends([]);

    public void DeactivateIntegration()
    {
        The.paymentService = paymentService;
        Destroy(this);
        IntegrationCallbacks.SyncAllLoginButtons?.Invoke();
    }
}
