namespace Mirelglow;

/// <summary>Nobody can be sent a life or asked for one now; more friends would help.</summary>
public abstract class GiftNotSentPopup : IngamePopup
{
    public InviteButtons? inviteButtons;

    protected static string NoFriendsText => Localization.Format("NoFriendsForGift", LanguageUtils.GetGender(Friends.GetMyGender()));

    /// <summary>With the time to wait, for a player who is logged in.</summary>
    public static void Explain(Action? onClose, GiftType giftType = GiftType.LIFE)
    {
        if (Auth.CanGiftsBeSentInGeneral()) GiftNotSentTimerPopup.ShowPopup(onClose, giftType);
        else GiftNotSentInvitePopup.ShowPopup(onClose);
    }

    /// <summary>The server did not take it. A level that the player has begun meanwhile is not interrupted for that.</summary>
    public static void ShowFailure()
    {
        Log.Warning("A gift or request was not sent.");
        foreach (var premature in popups.FindAll(popup => popup is GiftSentPopup or MultipleGiftSentPopup or GiftRequestedPopup))
            premature.InstantHide(close: true);
        if (!GameLogicAbstract.GameInProgress() && PopupManager.PopupExists<SmallItemPopup>())
            SmallItemPopup.ShowPopup(Icons.Warning, Localization.Get("GiftSendFailed"), null);
    }

    protected static void Show<T>(Action? onClose, Action<T>? fill = null) where T : GiftNotSentPopup
    {
        if (!PrefabLibrary.TryShow(onClose, fill)) ConfirmPopup.ShowPopup(NoFriendsText, null);
    }

    public override bool AutofocusSetFromCode() => true;
    public override int GetMinVersion() => 2;

    protected void BindInvitation()
    {
        inviteButtons?.SyncInviteButton(Invite);
        inviteButtons?.SetAutoFocus(this);
    }

    public void Invite()
    {
        Close();
        InviteFriendsPopup.ShowPopup(null, random: false);
    }
}

/// <summary>There is no login, or no friend.</summary>
public sealed class GiftNotSentInvitePopup : GiftNotSentPopup
{
    /// <summary>Of templates from before the group of buttons.</summary>
    public Button? inviteButton;

    public static bool PopupExists() => PopupManager.PopupExists<GiftNotSentInvitePopup>();
    public static void ShowPopup(Action? onClose) => Show<GiftNotSentInvitePopup>(onClose);

    public override int GetVersion() => inviteButtons != null ? 2 : inviteButton != null ? 1 : 0;

    protected override void ManualStart()
    {
        inviteButtons ??= InviteButtons.Generate(Owner, inviteButton, Invite);
        BindInvitation();
    }
}

/// <summary>All friends have had their life, or been asked for one. It closes when the next letter may go.</summary>
public sealed class GiftNotSentTimerPopup : GiftNotSentPopup
{
    public GiftTimer? timer;
    public LabelWidget? titleLabel, descLabel;

    [NotStored] public GiftType giftType = GiftType.LIFE;

    public static bool PopupExists() => PopupManager.PopupExists<GiftNotSentTimerPopup>();

    public static void ShowPopup(Action? onClose, GiftType giftType = GiftType.LIFE) =>
        Show<GiftNotSentTimerPopup>(onClose, popup => popup.giftType = giftType);

    public override int GetVersion() => inviteButtons != null ? 2 : timer != null ? 1 : 0;

    protected override void ManualStart() => Init();
    protected override void AfterStartAnimation() => timer?.onTimerFinish = Close;

    public void Init()
    {
        BindInvitation();
        bool isWish = giftType != GiftType.LIFE;
        titleLabel?.Text = Localization.Get(isWish ? "AllAskedTitle" : "GiftNotSentTimerTitle");
        descLabel?.Text = isWish ? Localization.Get("AllAskedWords") : NoFriendsText;
        timer?.giftType = giftType;
        timer?.CheckGiftTimer();
    }
}
