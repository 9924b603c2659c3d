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
