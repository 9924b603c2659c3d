namespace Mirelglow;

/// <summary>Stands in front of another service, so that a subclass can change single operations of it.</summary>
public class ProxyPaymentService : AbstractPaymentService
{
    AbstractPaymentService? inner;

    /// <summary>Until one is set, that of a build without payments.</summary>
    protected AbstractPaymentService paymentService => inner.Alive() ?? (inner = Owner.Add<NopayPaymentService>());

    public void SetPaymentService(AbstractPaymentService service) => inner = service;

    /// <summary>Whoever sets a service starts it too. Without one nobody would, and the start would wait in vain.</summary>
    public override void Init(string userid)
    {
        base.Init(userid);
        if (inner is null or NopayPaymentService) paymentService.Init(userid);
    }

    public override void OnAuthorized()
    {
        paymentService.OnAuthorized();
        IntegrationCallbacks.SyncAllLoginButtons?.Invoke();
    }

    public override void NotifyWhenLivesFull(bool onlyWhenEmpty)
    {
        Log.Info("NotifyWhenLivesFull for Proxy");
        paymentService.NotifyWhenLivesFull(onlyWhenEmpty);
    }

    public override void ParseParams(string userid) => paymentService.ParseParams(userid);
    public override void OnFirstRun() => paymentService.OnFirstRun();
    public override void Auth(string userID) => paymentService.Auth(userID);
    public override AuthRequest? GetAuthRequest() => paymentService.GetAuthRequest();
    public override float GetAuthTimeout() => paymentService.GetAuthTimeout();
    public override bool AllowOffline() => paymentService.AllowOffline();
    public override bool CanPlay() => paymentService.CanPlay();

    public override string GetPartnerName() => paymentService.GetPartnerName();
    public override PartnerKind GetCurrentPartnerKind() => paymentService.GetCurrentPartnerKind();
    public override string GetPartnerUrl() => paymentService.GetPartnerUrl();
    public override Language GetDefaultLanguage() => paymentService.GetDefaultLanguage();
    public override string? GetClientId() => paymentService.GetClientId();
    public override string? GetClientIdToDisplay() => paymentService.GetClientIdToDisplay();
    public override void OverwriteUserId(string userid) => paymentService.OverwriteUserId(userid);
    public override bool CanLoginWithFacebook() => paymentService.CanLoginWithFacebook();
    public override bool CanLoginWithOk() => paymentService.CanLoginWithOk();
    public override bool CanLoginWithGoogle() => paymentService.CanLoginWithGoogle();
    public override bool CanLoginWithKakao() => paymentService.CanLoginWithKakao();
    public override bool CanLoginWith(PartnerKind kind) => paymentService.CanLoginWith(kind);
    public override bool CanLogout() => paymentService.CanLogout();
    public override void Logout() => paymentService.Logout();
    public override bool CanUnregister() => paymentService.CanUnregister();
    public override void Unregister(Action successAction) => paymentService.Unregister(successAction);

    public override void OnWealthChanged(WealthType type, int newValue, int delta, TransactionType txType, DateTime updateTime) =>
        paymentService.OnWealthChanged(type, newValue, delta, txType, updateTime);

    public override void IncomeTimerEnded(WealthType type) => paymentService.IncomeTimerEnded(type);
    public override void Purchase(Order order) => paymentService.Purchase(order);
    public override string WritePrice(float amount) => paymentService.WritePrice(amount);
    public override string GetItemPrice(PurchaseKind type) => paymentService.GetItemPrice(type);
    public override string GetItemPriceLocalized(PurchaseKind kind) => paymentService.GetItemPriceLocalized(kind);
    public override float GetItemPriceReal(PurchaseKind type) => paymentService.GetItemPriceReal(type);
    public override string GetCurrencySymbol() => paymentService.GetCurrencySymbol();
    public override PurchaseKind[] ListAvailableForSellRubiesPacks() => paymentService.ListAvailableForSellRubiesPacks();

    public override bool IsFriendsSupported() => paymentService.IsFriendsSupported();
    public override void SyncFriends(string syncData) => paymentService.SyncFriends(syncData);
    public override List<FriendInfo>? GetInvitableFriends() => paymentService.GetInvitableFriends();
    public override bool CanInvite(string uid) => paymentService.CanInvite(uid);

    public override void ShowInviteFriendsNativeUI(List<FriendInfo>? friends, Action? onUIClosed) =>
        paymentService.ShowInviteFriendsNativeUI(friends, onUIClosed);

    public override void ProcessGift(GiftResponse giftResponse) => paymentService.ProcessGift(giftResponse);

    public override void NotifyRequestType(List<FriendInfo> friends, GiftType giftType, string data, Action<FriendInfo>? notified) =>
        paymentService.NotifyRequestType(friends, giftType, data, notified);

    public override void GiveGiftRequest(List<FriendInfo> friends, GiftType giftType, string data,
        bool notifyPaymentService, Action? onRequestCompleted) =>
        paymentService.GiveGiftRequest(friends, giftType, data, notifyPaymentService, onRequestCompleted);

    public override bool EnabledLeaderboards() => paymentService.EnabledLeaderboards();
    public override void ShowLeaderboard(Campaign campaign, int levelIndex) => paymentService.ShowLeaderboard(campaign, levelIndex);

    public override void FetchFriendScores(string uid, Campaign campaign, int levelIndex, Action<FriendScores> received) =>
        paymentService.FetchFriendScores(uid, campaign, levelIndex, received);

    public override int FetchFriendScores(string uid, Campaign campaign, int levelIndex) =>
        paymentService.FetchFriendScores(uid, campaign, levelIndex);

    public override void ReportCampaignCompleted(Campaign campaign) => paymentService.ReportCampaignCompleted(campaign);
    public override bool CanShare() => paymentService.CanShare();
    public override bool AutoShare() => paymentService.AutoShare();

    public override void CallStreamPublish(ShareObject shareObject, bool automatic) =>
        paymentService.CallStreamPublish(shareObject, automatic);
}
