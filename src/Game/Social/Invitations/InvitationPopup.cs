namespace Mirelglow;

/// <summary>Says why inviting is worth it, and leads on to the partner's own dialog.</summary>
public abstract class InvitationPopup : IngamePopup
{
    public required Button inviteButton;
    public InviteButtons? inviteButtons;

    /// <summary>Whether there can be friends at all; if not, the log says so.</summary>
    public static bool CheckSupport()
    {
        if (!Friends.IsFriendsSupported()) Log.Info("No friends supported yet for this partner");
        return Friends.IsFriendsSupported();
    }

    protected static void Show<T>(Action? onClose) where T : InvitationPopup
    {
        if (!CheckSupport()) return;
        if (PopupManager.PopupExists<T>()) PrefabLibrary.Show<T>(onClose, popup => popup.Init());
        else
        {
            Log.Info("InviteFriendsSimplePopup not found - just inviting!");
            Friends.InviteFriendsSocialNetwork();
        }
    }

    public override bool AutofocusSetFromCode() => true;

    public virtual void Init()
    {
        inviteButtons ??= InviteButtons.Generate(inviteButton.Owner, inviteButton, Invite);
        inviteButtons.SyncInviteButton(Invite);
        inviteButtons.SetAutoFocus(this);
    }

    public virtual void Invite() => Friends.InviteFriendsSocialNetwork();
}

/// <summary>For partners that list nobody to invite.</summary>
public sealed class InviteFriendsSimplePopup : InvitationPopup
{
    public static bool PopupExists() => PopupManager.PopupExists<InviteFriendsSimplePopup>();

    public static void ShowPopup(Action? onCloseAction)
    {
        if (InviteFriendsBonusRubiesPopup.IsOffered) InviteFriendsBonusRubiesPopup.ShowPopup(null);
        else ShowPopupInternal(onCloseAction);
    }

    public static void ShowPopupInternal(Action? onClose) => Show<InviteFriendsSimplePopup>(onClose);
}

/// <summary>Takes the place of the other invitations where the configuration promises rubies for them.</summary>
public sealed class InviteFriendsBonusRubiesPopup : InvitationPopup
{
    // As a count of skipped offers, it ends them for good.
    const int NeverOfferAgain = 100;

    public LabelWidget? bonusAmount;

    public static bool IsOffered => The.config.GetSocialInviteBonus > 0 && PopupExists();

    public static bool PopupExists() => PopupManager.PopupExists<InviteFriendsBonusRubiesPopup>();
    public static void ShowPopup(Action? onCloseAction) => Show<InviteFriendsBonusRubiesPopup>(onCloseAction);

    public override void Init()
    {
        base.Init();
        bonusAmount?.Text = $"+{The.config.GetSocialInviteBonus}";
    }

    public override void Invite()
    {
        Prefs.SetInt(PrefsKind.SkipInvite, NeverOfferAgain);
        base.Invite();
    }
}
