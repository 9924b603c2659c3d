namespace Mirelglow;

/// <summary>
/// A store or partner network: how this build logs in, who the player is, which friends and prices there are.
/// One exists at a time, as <see cref="The.paymentService"/>.
/// </summary>
public abstract partial class AbstractPaymentService : Component
{
    const float AuthSecondsOnline = 8;
    protected const float AuthSecondsOffline = 1;
    const int SharePageWidth = 723, SharePageHeight = 325;

    /// <summary>As the network shows the player.</summary>
    protected string playerName = "";
    PurchaseKind[] rubiesForSell = [], allRubies = [];

    protected static PartnerConfig Config => The.partnerSetup.currentPartnerConfig;
    protected static bool IsOnline => Net.IsReachable(The.setup.LobbyServerAddress);

    // Start and login.

    public abstract void ParseParams(string userid);
    public virtual void Init(string userid) => InitRubiesForSell();

    /// <summary>The device has no save yet.</summary>
    public abstract void OnFirstRun();

    /// <summary>Begins the login.</summary>
    public abstract void Auth(string userID);

    /// <summary>None when this partner doesn't log in, or can't yet.</summary>
    public abstract AuthRequest? GetAuthRequest();

    /// <summary>The login stands.</summary>
    public abstract void OnAuthorized();

    /// <summary>Seconds that the start waits for the login.</summary>
    public virtual float GetAuthTimeout() => IsOnline ? AuthSecondsOnline : AuthSecondsOffline;
    public virtual bool AllowOffline() => true;
    public virtual bool CanPlay() => The.progress != null;

    // The account.

    /// <summary>As the server knows it.</summary>
    public abstract string GetPartnerName();
    public virtual PartnerKind GetCurrentPartnerKind() => The.partnerSetup.partner;

    /// <summary>The game's page in the store.</summary>
    public virtual string GetPartnerUrl() => LanguageUtils.GetFullUrlWithLanguage();
    public abstract Language GetDefaultLanguage();

    /// <summary>None until it is known.</summary>
    public abstract string? GetClientId();
    public virtual string? GetClientIdToDisplay() => GetClientId();
    public string GetClientName() => playerName;
    public abstract void OverwriteUserId(string userid);

    public virtual bool CanLoginWithFacebook() => Config.canLoginWithFb && The.config.canLoginWithFb;
    public virtual bool CanLoginWithOk() => Config.canLoginWithOk;
    public virtual bool CanLoginWithGoogle() => Config.canLoginWithGoogle && The.config.canLoginWithGoogle;
    public virtual bool CanLoginWithKakao() => Config.canLoginWithKakao;
    public virtual bool CanLoginWith(PartnerKind kind) => The.config.supportedPartnersSet.Contains(kind);
    public virtual bool CanLogout() => false;
    public virtual void Logout() => Log.Info("Logout from current social integration in Abstract service");
    public virtual bool CanUnregister() => false;
    public virtual void Unregister(Action successAction) => successAction();

    // The wallet and the store.

    /// <summary>The wallet changed on this device.</summary>
    public abstract void OnWealthChanged(WealthType type, int newValue, int delta, TransactionType txType, DateTime updateTime);
    public abstract void IncomeTimerEnded(WealthType type);
    public virtual void NotifyWhenLivesFull(bool onlyWhenEmpty) => Log.Info("NotifyWhenLivesFull for Abstract");

    /// <summary>The goods follow through <see cref="Payments.PurchaseMade"/> once the store has charged.</summary>
    public virtual void Purchase(Order order)
    {
        if (Config.realMoneyPurchaseDisabled) Log.Info("This partner sells nothing for money.");
        else Checkout.instance?.Begin(order);
    }

    public virtual string WritePrice(float amount) => Localization.Format("store_item_name_template", amount);
    public virtual string GetItemPrice(PurchaseKind type) => WritePrice(Payments.GetItemPriceFloat(type));
    public virtual string GetItemPriceLocalized(PurchaseKind kind) => GetItemPrice(kind);
    public virtual float GetItemPriceReal(PurchaseKind type) => Payments.GetItemPriceFloat(type);
    public virtual string GetCurrencySymbol() => "€";

    /// <summary>In the order of the price table.</summary>
    public virtual PurchaseKind[] ListAvailableForSellRubiesPacks() => rubiesForSell;

    /// <summary>Those that the shop hides too.</summary>
    public PurchaseKind[] GetAllRubiesPacks() => allRubies;

    public void InitRubiesForSell()
    {
        var prices = Config.prices;
        allRubies = [.. prices.Keys.Where(kind =>
            kind is not (PurchaseKind.premium_account or PurchaseKind.premium_account_subscription or PurchaseKind.no_ads))];
        rubiesForSell = [.. allRubies.Where(kind => !prices[kind].hidden)];
    }

    // Friends.

    public virtual ISocialBehavour? GetSocial() => null;
    public virtual bool IsFriendsSupported() => Config.isFriendsSupported && The.config.isFriendsSupported;
    public abstract void SyncFriends(string syncData);
    public virtual List<FriendInfo>? GetInvitableFriends() => null;
    public virtual bool CanInvite(string uid) => true;
    public abstract void ShowInviteFriendsNativeUI(List<FriendInfo>? friends, Action? onUIClosed);

    /// <summary>Something has come for the player.</summary>
    public virtual void ProcessGift(GiftResponse giftResponse) { }
    public virtual void NotifyRequestType(List<FriendInfo> friends, GiftType giftType, string data, Action<FriendInfo>? notified) { }

    /// <summary>Sends to those of the friends who may be asked now, and tells the player.</summary>
    public virtual void GiveGiftRequest(List<FriendInfo> friends, GiftType giftType, string data,
        bool notifyPaymentService, Action? onRequestCompleted)
    {
        var asked = friends.FindAll(friend => friend.CanRequest(giftType));
        if (asked.Count == 0) SmallItemPopup.ShowPopup(Icons.Gift, Localization.Get("GiftSentAlready"), null);
        else if (GiftRequest.GetGiftRequest(asked, giftType, "", data) is not { } request) GiftNotSentPopup.ShowFailure();
        else
        {
            PostGift(request, asked);
            if (giftType != GiftType.ITEM_REQUEST) ConfirmGift(friends.Count, giftType);
        }
        Log.Info("onRequestCompleted");
        onRequestCompleted?.Invoke();
    }

    // The list in the answer takes the marks away, and brings the timers. Without one the player may try again.
    static void PostGift(GiftRequest request, List<FriendInfo> asked)
    {
        foreach (var friend in asked) friend.DenyRequest = true;
        Server.SendPostRequest(request, answer =>
        {
            if (Friends.TakeFriends(answer)) return;
            foreach (var friend in asked) friend.DenyRequest = false;
            InviteEventButton.SyncAll();
            GiftNotSentPopup.ShowFailure();
        });
    }

    static void ConfirmGift(int friends, GiftType giftType)
    {
        if (friends > 1) MultipleGiftSentPopup.ShowPopup(null);
        else if (giftType == GiftType.GIFT && PopupManager.PopupExists(typeof(GiftRequestedPopup))) GiftRequestedPopup.ShowPopup(null);
        else GiftSentPopup.ShowPopup(null);
    }

    /// <summary>Tells the server who the player's friends on the network are; it answers with those who play.</summary>
    public static void PostFriends(IEnumerable<SyncFriend> friends) =>
        Server.SendPostRequestArray(SyncFriendsRequest.CreateSyncFriendsRequest(null), friends, static answer =>
        {
            Log.Info("Sync my friends done");
            Friends.TakeFriends(answer);
        }, static _ => Log.Info("SyncFriendsRequest Failed"));

    // Scores and sharing.

    public virtual bool EnabledLeaderboards() => Config.enabledLeaderboards;

    public virtual void ShowLeaderboard(Campaign campaign, int levelIndex) =>
        Log.Info($"Abstract payment service! Leaderboard LEAD_{EnumText.Name(campaign).ToUpperInvariant()}{levelIndex}");

    public virtual void FetchFriendScores(string uid, Campaign campaign, int levelIndex, Action<FriendScores> received) { }
    public virtual int FetchFriendScores(string uid, Campaign campaign, int levelIndex) => 0;
    public virtual void ReportCampaignCompleted(Campaign campaign) { }

    public virtual bool CanShare() => Config.canShare;
    public virtual bool AutoShare() => Config.autoShare;

    /// <summary>Opens the network's page for posting this. Where the settings name none, the player gets it to copy.</summary>
    public virtual void CallStreamPublish(ShareObject shareObject, bool automatic)
    {
        string query = $"m2w&s=100&p[title]={ShareObject.Escape(shareObject.title)}&p[summary]={ShareObject.Escape(shareObject.message)}"
            + $"&p[url]={Net.EscapeForm(GetPartnerUrl())}&p[images][0]={Net.EscapeForm(shareObject.imageUrl)}";
        if (!TryOpenSharePage(query) && !automatic) PostcardPopup.ShowPost(shareObject);
    }

    /// <summary>The same for a post about the game itself.</summary>
    public void CallStreamPublish()
    {
        if (!TryOpenSharePage("u=" + Net.EscapeForm(GetPartnerUrl()))) PostcardPopup.ShowInvitation(null, null);
    }

    static bool TryOpenSharePage(string query)
    {
        if (LocalSettings.Get("shareUrl") is not { Length: > 0 } network) return false;
        Utils.OpenUrl($"{network}/sharer.php?{query}", SharePageWidth, SharePageHeight, canEmbed: true);
        return true;
    }
}
