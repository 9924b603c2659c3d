namespace Mirelglow;

/// <summary>Sends one friend a life.</summary>
public sealed class SendGiftPopup : FriendPopup
{
    public Button? SendGiftButton;

    public static void ShowPopup(FriendInfo? friendInfo, Action? onClose)
    {
        if (Auth.CanGiftsBeSentNow()) PrefabLibrary.Show<SendGiftPopup>(onClose, popup => popup.SetFriendInfo(friendInfo));
        else GiftNotSentPopup.Explain(onClose);
    }

    public override bool AutofocusSetFromCode() => true;

    public void SetFriendInfo(FriendInfo? friend)
    {
        if (friend == null) Log.Error("Sending gift to null?!");
        ShowFriend(friend ?? FriendInfo.GetUnknownUser(null));
        AutoFocusButton = SendGiftButton?.Owner;
    }

    protected override void ManualStart() =>
        SendGiftButton?.OnClick.Set(() => Friends.SendGifts(friendInfo == null ? [] : [friendInfo], Close, null));
}
