namespace Mirelglow;

/// <summary>Invites friends. Without a network of friends there is nobody to invite, and it closes at once.</summary>
public static class InviteFriendsPopup
{
    public static void ShowPopup(Action? onClose, bool random) => onClose?.Invoke();
}
