/*
 * Shows itself through two static calls: ShowPopup first looks for an offer of bonus rubies and
 * opens that popup instead, while ShowPopupInternal skips the check and opens this one.
 */
namespace Mirelglow;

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
