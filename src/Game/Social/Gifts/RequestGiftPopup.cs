namespace Mirelglow;

/// <summary>Friends ask for a life. The answer goes to all of them; without one their requests stay in the mailbox.</summary>
public class RequestGiftPopup : FriendPopup
{
    public LabelWidget? PopupDescription;

    [NotStored] public GiftResponse? giftResponse;
    /// <summary>The other requests of this kind.</summary>
    [NotStored] public List<GiftResponse> friendGifts = [];

    public int giftsFromOtherFriends => friendGifts.Count;

    public static bool PopupExists() => PopupManager.PopupExists<RequestGiftPopup>();

    public static void ShowPopup(GiftResponse gift, List<GiftResponse> currentGifts, GiftType giftType, Action? onClose) =>
        Show<RequestGiftPopup>(GiftType.GIFT, gift, currentGifts, giftType, onClose);

    protected static void Show<T>(GiftType expected, GiftResponse gift, List<GiftResponse> currentGifts, GiftType giftType, Action? onClose)
        where T : RequestGiftPopup
    {
        if (giftType != expected) Log.Error($"Wrong gift type!=GiftType.{EnumText.Name(expected)}{gift}");
        if (!PrefabLibrary.TryShow<T>(onClose, popup => popup.SetGift(gift, currentGifts))) Log.Warning(typeof(T).Name + " not found!");
    }

    public void SetGift(GiftResponse gift, List<GiftResponse> currentGifts)
    {
        giftResponse = gift;
        friendGifts = gift.OthersOfItsKind(currentGifts);
        Log.Info("Total same type gifts found:" + giftsFromOtherFriends);
        var sender = Friends.GetSender(gift.uid);
        SetFriendInfo(sender);
        string wish = gift.type == GiftType.UNLOCK ? "SendKey" : "SendLife";
        PopupDescription?.Text = giftsFromOtherFriends == 0 ? Localization.Get(wish + "RequestDescr")
            : Localization.Format(wish + "MassRequestDescr", sender.ShownName, giftsFromOtherFriends);
    }

    public void SetFriendInfo(FriendInfo friend) => ShowFriend(friend);

    public void AcceptRequest()
    {
        Log.Info("Sending gift!");
        AnswerAll(Friends.AcceptGiftRequest);
    }

    public void DeclineRequest()
    {
        Log.Info("Not sending gift!");
        AnswerAll(Friends.RejectGiftRequest);
    }

    void AnswerAll(Action<List<FriendInfo>, string?> answer)
    {
        if (giftResponse == null || !popupShown) return;
        foreach (var request in friendGifts.Prepend(giftResponse))
        {
            answer([Friends.GetSender(request.uid)], request.id);
            The.progress?.mailbox.RemoveByGiftResponse(request);
        }
        GuiBase.UpdateResourceListeners(ResourceType.Mail, nameof(RequestGiftPopup));
        Close();
    }
}

/// <summary>Friends ask for a key.</summary>
public sealed class RequestKeyPopup : RequestGiftPopup
{
    public static new bool PopupExists() => PopupManager.PopupExists<RequestKeyPopup>();

    public static new void ShowPopup(GiftResponse gift, List<GiftResponse> currentGifts, GiftType giftType, Action? onClose) =>
        Show<RequestKeyPopup>(GiftType.UNLOCK, gift, currentGifts, giftType, onClose);
}
