namespace Mirelglow;

// Lives and requests on their way out, and what has come in but was not shown yet.
public static partial class Friends
{
    /// <summary>Those that wait to be shown, oldest first.</summary>
    public static List<GiftResponse> currentGifts => State.Gifts;
    public static int GiftCount => currentGifts.Count;
    /// <summary>The player has not been told yet of those that came last: a popup, a level or the story had to end first.</summary>
    public static bool HasNews { get => State.HasNews; set => State.HasNews = value; }
    public static GiftResponse? GetFirstGift() => currentGifts.FirstOrDefault();

    public static void RemoveFirstGift()
    {
        if (GiftCount > 0) currentGifts.RemoveAt(0);
    }

    /// <summary>The player has dealt with it in the mailbox: it is no news any more.</summary>
    public static void ForgetGift(string? id) => currentGifts.RemoveAll(gift => gift.id == id);

    public static void AddGifts(List<GiftResponse> gifts)
    {
        // The server sends again what it thinks was lost.
        var news = gifts.FindAll(static gift => The.progress?.mailbox.Contains(gift) != true);
        currentGifts.AddRange(news);
        HasNews |= news.Count > 0;
        // Somebody has joined since the last list.
        if (gifts.Exists(gift => gift.uid is { Length: > 0 } uid && !FriendExists(uid))) Refresh();
        QuietMoment.AwaitVisit(Integration.ShowGiftsAndBonusesPopup);
    }

    /// <summary>Asks for a life, a key or help with a building.</summary>
    public static void RequestGifts(List<FriendInfo> friends, GiftType giftType, Action? onCompleted, string data)
    {
        Log.Info("Request gifts");
        if (friends.Count == 0)
        {
            SmallItemPopup.ShowPopup(Icons.Gift, Localization.Get("PickFriend"), null);
            return;
        }
        Confirm(friends, giftType == GiftType.ITEM_REQUEST ? "ItemRequestConfirmPopup" : "RequestConfirmPopup", "ConfirmButtonYes", () =>
        {
            GiveGiftRequest(friends, giftType, data, false, onCompleted);
            Log.Info("onGiveGiftRequestCompleted");
        });
    }

    /// <summary>Sends a life to each. It costs the player none.</summary>
    public static void SendGifts(List<FriendInfo> friends, Action? onClose, Action? onCompleted)
    {
        if (!Auth.CanGiftsBeSentNow()) GiftNotSentPopup.Explain(onClose);
        else if (friends.Count == 0) PickAFriendPopup.ShowPopup();
        else ConfirmSendGiftAction(friends, () =>
        {
            GiveGiftRequest(friends, GiftType.LIFE, "", false, onCompleted);
            onClose?.Invoke();
        });
    }

    public static void ConfirmSendGiftAction(List<FriendInfo> friends, Action send)
    {
        Log.Info("ConfirmSendGiftAction");
        Confirm(friends, "SendLifeConfirmPopup", "ConfirmButtonSend", send);
    }

    static void Confirm(List<FriendInfo> friends, string question, [TextKey] string yes, Action confirmed)
    {
        if (!The.config.HasFlag(Flag.HasGiftConfirmations))
        {
            confirmed();
            return;
        }
        string words = friends is [var only]
            ? Localization.Format(question + "OneFriend", only.ShownName)
            : Localization.Get(question + "MultipleFriends");
        SmallItemPopup.ShowPopup(IconsHelper.Get(Icons.Gift, IconSize.Big), Localization.Get("PopupTitleConfirm"), words,
            Localization.Get(yes), confirmed, Localization.Get("ConfirmButtonCancel"), null);
    }

    public static void GiveGiftRequest(List<FriendInfo> friends, GiftType giftType, string data,
        bool notifyPaymentService, Action? onCompleted)
    {
        // A popup may have been open since an older list, whose timers say nothing any more.
        if (The.paymentService is { } partner)
            partner.GiveGiftRequest(friends.ConvertAll(Latest), giftType, data, notifyPaymentService, onCompleted);
        else GiftNotSentPopup.ShowFailure();
        if (giftType == GiftType.GIFT) SpecialSaleManager.Trigger(SpecialSaleZone.LIFE);
        InviteEventButton.SyncAll();
    }

    /// <summary>The server then gives the friend what was asked for.</summary>
    public static void AcceptGiftRequest(List<FriendInfo> friends, string? id)
    {
        Log.Info("Accepting gift request with id: " + id);
        Outbox.Send(GiftRequest.Of(friends, GiftType.ACCEPT, id ?? "", ""));
    }

    public static void RejectGiftRequest(List<FriendInfo> friends, string? id)
    {
        Log.Info("Rejecting gift request with id: " + id);
        Outbox.Send(GiftRequest.Of(friends, GiftType.REJECT, id ?? "", ""));
    }
}
