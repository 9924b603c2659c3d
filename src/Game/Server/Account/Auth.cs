using System.Collections;
using System.Security.Cryptography;
using System.Text;

namespace Mirelglow;

/// <summary>The player's login, and what the partner lets the player do with the account.</summary>
public static class Auth
{
    const int AliasBytes = 8;

    sealed class Login
    {
        public AuthData? Current;
        public LoginData? Answer;
        public bool IsReady, HasSwitched, WasWarning;
        public string? PreviousUid;
    }

    static Login State => Host.Current.State<Login>();
    static AbstractPaymentService? Partner => The.paymentService;

    /// <summary>None until the server has accepted a login.</summary>
    public static AuthData? currentAuth { get => State.Current; set => State.Current = value; }

    /// <summary>What the server said at the last login.</summary>
    public static LoginData? loginData { get => State.Answer; set => State.Answer = value; }

    /// <summary>Nobody need wait for the login any longer, whether or not one will still come.</summary>
    public static bool isReady { get => State.IsReady; set => State.IsReady = value; }
    public static bool hasSwitchedAuth => State.HasSwitched;
    /// <summary>Who the player was before the partner was switched.</summary>
    public static string? previousUid => State.PreviousUid;

    public static bool IsReady() => isReady;
    public static void SetReady() => isReady = true;
    public static bool IsAuthorized() => currentAuth != null;

    /// <summary>Whether this run talks to the game server at all.</summary>
    public static bool IsAuthEnabled() =>
        !ServerChoice.IsOffline && !The.config.HasFlag(Flag.AuthDisabled)
            && The.partnerSetup.currentPartnerConfig is { authDisabled: false };

    /// <summary>Empty without a partner service.</summary>
    public static string GetClientUid()
    {
        if (Partner is { } partner) return partner.GetClientId() ?? "";
        if (!State.WasWarning) Log.Info("Payment service = NULL while getting client Uid");
        State.WasWarning = true;
        return "";
    }

    /// <summary>What stands for a uid in statistics and on the screen: who knows the uid itself can log in with it.</summary>
    public static string AliasOf(string uid) =>
        uid == "" ? "" : Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(uid)), 0, AliasBytes);

    /// <summary>A stored authorization that this version can't read counts as none.</summary>
    public static bool HasLogedInWithPartner() => GetAuthorizationInfo()?.GetPartnerKind() is not (null or PartnerKind.None);
    public static AuthorizationInfo? GetAuthorizationInfo() => AuthorizationInfo.Deserialize(Prefs.GetString(PrefsKind.auth_info, ""));

    public static void BeforePartnerSwitch() => (State.HasSwitched, State.PreviousUid) = (true, GetClientUid());

    public static bool CanLoginWithFacebook() => Partner?.CanLoginWithFacebook() ?? false;
    public static bool CanLoginWithGoogle() => Partner?.CanLoginWithGoogle() ?? false;
    public static bool CanLoginWithOk() => Partner?.CanLoginWithOk() ?? false;
    public static bool CanLoginWithKakao() => Partner?.CanLoginWithKakao() ?? false;

    /// <summary>Whether the player can be offered a login with some network.</summary>
    public static bool CanLogin() => CanLoginWithFacebook() || CanLoginWithGoogle() || CanLoginWithOk() || CanLoginWithKakao();
    public static bool CanLoginWith(PartnerKind kind) => Partner?.CanLoginWith(kind) ?? The.config.supportedPartnersSet.Contains(kind);
    public static bool CanLogout() => Partner?.CanLogout() ?? false;
    public static bool CanUnregister() => Partner?.CanUnregister() ?? false;
    public static bool CanPlay() => Partner?.CanPlay() ?? false;
    public static PartnerKind GetCurrentPartnerKind() => Partner?.GetCurrentPartnerKind() ?? The.config.partner;

    public static bool CanGiftsBeSentInGeneral() => loginData != null && IsAuthEnabled();
    public static bool CanGiftsBeSentNow() => Friends.GetFriends().Exists(friend => friend.CanRequest(GiftType.LIFE));

    /// <summary>The server will say so itself at the next login.</summary>
    public static void SetPurchasedFlag()
    {
        if (loginData?.loginToken is { } token) token.hasPurchased = true;
        else Log.Warning("Auth: Login data is null !");
    }

    public static void Logout()
    {
        ForgetAgreement();
        if (Partner is not { } partner)
        {
            Log.Error("No paymentService to logout from!");
            return;
        }
        Log.Info("Logging out from :" + partner.GetPartnerName());
        partner.Logout();
    }

    /// <summary>Deletes the account: on the device now, on the server as soon as it answers. The player goes on as a new one.</summary>
    public static void Unregister()
    {
        ForgetAgreement();
        Friends.ForgetMe();
        int maxLevel = ProgressLogic.GetMaxUnlockedLevelAndCampaign()?.GetTotalIndex() ?? 0, rubies = Wealth.Get(WealthType.RUBIES);
        // First of all, so that nothing more is sent in the old account's name.
        var login = currentAuth;
        currentAuth = null;
        loginData?.bonuses.Clear();
        OwedBonuses.Forget();
        Outbox.Forget();
        Told.Forget();
        if (IsAuthEnabled()) AccountDeletion.Begin();

        The.progress?.mailbox.CleanAll();
        Saves.ResetAccount();
        OnlineSaves.ForgetAccount();
        Wealth.ResetAccount();
        foreach (var subscription in Subscriptions.All) Checkout.instance?.Cancel(subscription);
        Subscriptions.SyncBoosterPrices();
        UnregisterStat.ReportUnregisterStat(maxLevel, rubies);
        if (Partner is not { } partner) return;
        if (login != null) partner.StartRoutine(DeleteRoutine(login));
        partner.Unregister(static () => { });
    }

    static IEnumerator DeleteRoutine(AuthData login)
    {
        yield return AccountDeletion.SendRoutine(login);
        LogInAnew();
    }

    /// <summary>The server no longer knows the login.</summary>
    public static void LogInAnew()
    {
        currentAuth = null;
        Partner?.Auth("");
    }

    static void ForgetAgreement()
    {
        Prefs.SetInt(PrefsKind.userAgreementAccepted, 0);
        FrameSave.Ask();
    }

    /// <summary>Old versions kept them readable for everybody; nothing writes them any more.</summary>
    public static void ForgetCredentials()
    {
        Prefs.DeleteKey(PrefsKind.login);
        Prefs.DeleteKey(PrefsKind.password);
    }
}
