namespace Mirelglow;

/// <summary>Invites friends. There is no network of friends yet, so nobody gets here.</summary>
public static class InviteFriendsPopup
{
    public static void ShowPopup(Action? onClose, bool random) => onClose?.Invoke();
}
