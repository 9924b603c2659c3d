/*
 * Samples of the popups around logging in, permissions, leaving an account and updating. The login
 * samples need a payment service that knows a network, so they call SamplePartner.Use first and
 * open the popup afterwards. The partner derives nearly all its answers from the one Network
 * field, which makes a logged-in or logged-out player out of the same class.
 */
namespace Mirelglow;

public static partial class PopupSamples
{
    /// <summary>Our store has no networks and no way out of an account, so the samples bring a partner that has.</summary>
    sealed class SamplePartner : AndroidPlayStore
    {
        /// <summary>
        /// None is a player who is logged out and may log in; any other kind is one who is logged
        /// in, has friends and may log out or unregister.
        /// </summary>
        public PartnerKind Network;
        public List<FriendInfo>? Invitable;
        public bool HasLeaderboards;

        public static SamplePartner Use(PartnerKind network)
        {
            var partner = new SceneObject("Partner").Add<SamplePartner>();
            partner.Network = network;
            // Takes the place of the payment service for whatever is shown next, so it has to come
            // before the popup.
            The.paymentService = partner;
            return partner;
        }

        bool IsLoggedIn => Network != PartnerKind.None;

        public override PartnerKind GetCurrentPartnerKind() => IsLoggedIn ? Network : base.GetCurrentPartnerKind();
        public override string GetClientId() => "sample";
        public override string GetClientIdToDisplay() => Mirelglow.Auth.AliasOf(GetClientId());
        public override bool CanLoginWithFacebook() => !IsLoggedIn;
        public override bool CanLoginWithGoogle() => !IsLoggedIn;
        /// <summary>
        /// Answers by kind for Facebook alone, though the method for Google above also says yes
        /// while logged out.
        /// </summary>
        public override bool CanLoginWith(PartnerKind kind) => !IsLoggedIn && kind == PartnerKind.Facebook;
        public override bool IsFriendsSupported() => IsLoggedIn;
        public override List<FriendInfo>? GetInvitableFriends() => Invitable;
        public override bool EnabledLeaderboards() => HasLeaderboards;
        public override bool CanLogout() => IsLoggedIn;
        public override bool CanUnregister() => IsLoggedIn;
    }

    [Sample<LoginPopup>] static void LogIn()
    {
        SamplePartner.Use(PartnerKind.None);
        LoginPopup.ShowPopup(null, forced: false);
    }

    [Sample<LoginPopup>] static void LoggedIn()
    {
        SamplePartner.Use(PartnerKind.Facebook);
        LoginPopup.ShowPopup(null, forced: true);
    }

    [Sample<TarvikPopupPermissionRequest>] static void Permission() => TarvikPopupPermissionRequest.ShowPopup(null);

    /// <summary>
    /// Both go through the handlers of a bare LoginButtons, so what is seen is the question that a
    /// press on the real buttons brings up.
    /// </summary>
    [Sample<SmallItemPopup>] static void LogOut() => new SceneObject("Account").Add<LoginButtons>().Logout();
    [Sample<SmallItemPopup>] static void DeleteAccount() => new SceneObject("Account").Add<LoginButtons>().Unregister();
    [Sample<SmallItemPopup>] static void NewVersion() => Integration.OfferUpdate(LanguageUtils.GetFullUrlWithLanguage());
    [Sample<ConfirmPopup>] static void VideoForRubies() => ScheduledTasks.OfferVideo(taskId: 1, rubies: 5);
}
