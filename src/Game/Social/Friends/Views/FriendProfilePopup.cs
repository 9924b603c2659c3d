/*
 * Shows one friend's names and photo and offers gifts, requests and a duel notice. ShowPopup
 * prefers FriendProfilePopupNew where that exists and otherwise fills this popup through
 * SetFriendInfo. ManualStart binds the buttons, whose handlers read the friend that ShowFriend
 * stored.
 */
namespace Mirelglow;

/// <summary>A friend with all that the player can do for them. This is the plain form, for scenes without the newer one.</summary>
public sealed class FriendProfilePopup : FriendPopup
{
    public LabelWidget? StatsLabel;
    public Button? SendGiftButton, RequestGiftButton, MessageButton, UnlockButton, DuelButton;

    /// <summary>The one way to a friend's profile.</summary>
    public static void ShowPopup(FriendInfo? friendInfo, Action? onClose)
    {
        if (PopupManager.PopupExists<FriendProfilePopupNew>())
        {
            FriendProfilePopupNew.ShowPopup(friendInfo, onClose);
            return;
        }
        Log.Warning("Old friend info profile popup :(");
        if (!PrefabLibrary.TryShow<FriendProfilePopup>(onClose, popup => popup.SetFriendInfo(friendInfo)))
            Log.Warning("Popup not found: FriendProfilePopup");
    }

    public void SetFriendInfo(FriendInfo? friend)
    {
        if (friend == null)
        {
            Log.Error("Friend info = null");
            return;
        }
        ShowFriend(friend);
        // Shows the names at once; the request below calls SetText again when its answer comes.
        SetText(null, friend);
        friend.GetAdditionalData(SetText, forced: false, debug: false);
    }

    /// <summary>
    /// The response goes unused, so null will do. Alive guards against an answer that comes after
    /// the label is gone.
    /// </summary>
    public void SetText(FriendInfoResponse? response, FriendInfo friend) => StatsLabel.Alive()?.Text = friend.ShownNamesInLines;

    protected override void ManualStart()
    {
        SendGiftButton?.OnClick.Set(SendGift);
        RequestGiftButton?.OnClick.Set(RequestGift);
        UnlockButton?.OnClick.Set(UnlockLevel);
        DuelButton?.OnClick.Set(Duel);
    }

    public void SendGift() => SendGiftPopup.ShowPopup(friendInfo, null);
    public void RequestGift() => Request(GiftType.GIFT);
    public void UnlockLevel() => Request(GiftType.UNLOCK);
    public void Duel() => ConfirmPopup.ShowPopup(Localization.Get("DuelsDisabled"), null);

    /// <summary>
    /// Without a friend the list is empty. Close is handed over as the callback, so the popup is
    /// not closed here directly.
    /// </summary>
    void Request(GiftType kind) => Friends.RequestGifts(friendInfo == null ? [] : [friendInfo], kind, Close, "");
}
