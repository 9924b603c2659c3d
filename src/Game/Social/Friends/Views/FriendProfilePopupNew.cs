namespace Mirelglow;

/// <summary>A friend's profile: who they are, how far they have come, and lives to send and to ask for.</summary>
public sealed class FriendProfilePopupNew : IngamePopup
{
    public required FriendButton friendButton;

    public static void ShowPopup(FriendInfo? friendInfo, Action? onClose)
    {
        if (!PrefabLibrary.TryShow<FriendProfilePopupNew>(onClose, popup => popup.SetFriendInfo(friendInfo)))
            Log.Warning("Popup not found: FriendProfilePopup");
    }

    public void SetFriendInfo(FriendInfo? friend)
    {
        friendButton.SetFriendInfo(friend);
        friendButton.ManualStart();
    }
}
