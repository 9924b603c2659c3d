/*
 * Decides which gift buttons a friend's entry keeps, when they work, and what a press does.
 * ManualStart first drops the buttons that giftType rules out, then refreshes, then binds the rest
 * once, so the owner sets giftType before it. Each refresh passes through SetLives and
 * SyncGiftAfterTimer, which ask friendInfo what may go now and how long the rest must wait.
 * Presses go to Friends, to a popup or to the owner's callbacks, and nearly all do nothing without
 * a friend.
 */
namespace Mirelglow;

// The buttons, their countdowns, and the check box.
public sealed partial class FriendButton
{
    /// <summary>Shown while a life can be sent.</summary>
    public SceneObject? SendGiftIcon;
    /// <summary>Send a life; ask for one; ask for a key.</summary>
    public Button? SendGiftButton, RequestGiftButton, UnlockButton;
    public Button? InviteButton, MessageButton, DuelButton;
    /// <summary>Shown until a life can be sent, or asked for, again.</summary>
    public SceneObject? GiftTimerPanel, RequestTimerPanel;
    public CountDown? GiftTimerCountDown, RequestTimerCountDown;
    /// <summary>A life goes at once, without its popup.</summary>
    public bool instantAction;

    /// <summary>What the owner shows this friend for; none leaves all buttons working.</summary>
    [NotStored] public GiftType? giftType;
    [NotStored] public Action<FriendInfo, bool>? CheckboxCallback;
    [NotStored] public Action<FriendInfo>? InviteCallback;

    Action<FriendInfo>? duelCallback;
    Action<FriendButton>? afterSendAction;

    public void SetAfterSendAction(Action<FriendButton>? action) => afterSendAction = action;
    public void SetDuelCallback(Action<FriendInfo>? action) => duelCallback = action;

    void DropOtherButtons()
    {
        // Any other purpose, or none, keeps all four. With GIFT, only RequestGiftButton is left of
        // them. The dropped fields become null, so binding and enabling skip them, and a later
        // change of giftType does not bring them back.
        if (giftType is not (GiftType.LIFE or GiftType.GIFT or GiftType.UNLOCK)) return;
        InviteButton = null;
        if (giftType != GiftType.LIFE) SendGiftButton = null;
        if (giftType != GiftType.GIFT) RequestGiftButton = null;
        if (giftType != GiftType.UNLOCK) UnlockButton = null;
    }

    void BindButtons()
    {
        SendGiftButton?.OnClick.Set(SendGift);
        RequestGiftButton?.OnClick.Set(RequestGift);
        UnlockButton?.OnClick.Set(UnlockLevel);
        InviteButton?.OnClick.Set(Invite);
        MessageButton?.OnClick.Set(Message);
        DuelButton?.OnClick.Set(Duel);
        Get<Toggle>()?.OnChange.Set(OnCheck);
    }

    bool CanRequest(GiftType kind) => friendInfo != null && !Friends.IsMe(friendInfo) && friendInfo.CanRequest(kind);

    /// <summary>Lets those buttons work whose gift may go now.</summary>
    public void SetLives()
    {
        SendGiftIcon?.Active = CanRequest(GiftType.LIFE);
        Enable(SendGiftButton, CanRequest(GiftType.LIFE));
        Enable(RequestGiftButton, CanRequest(GiftType.GIFT));
        Enable(UnlockButton, CanRequest(GiftType.UNLOCK));
    }

    static void Enable(Button? button, bool isEnabled)
    {
        // UIUtils is called only on a real change, since every refresh comes through here.
        if (button != null && button.IsEnabled != isEnabled) UIUtils.SetEnabled(button, isEnabled);
    }

    public void SyncGiftAfterTimer()
    {
        SyncTimer(GiftTimerPanel, GiftTimerCountDown, GiftType.LIFE);
        SyncTimer(RequestTimerPanel, RequestTimerCountDown, GiftType.GIFT);
    }

    void SyncTimer(SceneObject? panel, CountDown? countDown, GiftType kind)
    {
        if (panel == null || countDown == null) return;
        // Without a friend the wait is 0, which hides the panel and leaves the countdown
        // untouched.
        float seconds = friendInfo?.GetRequestTypeTimer(kind) ?? 0;
        panel.Active = seconds > 0;
        if (!panel.Active) return;
        countDown.SetTimer(seconds, 0, hideSeconds: false, null);
        // When the countdown calls back, UpdateData leads here again: the panel then hides, or
        // starts on whatever wait is left.
        countDown.SetSyncAction(ResyncAction);
    }

    /// <summary>A wait is over, for this friend and perhaps for others.</summary>
    public void ResyncAction()
    {
        Log.Info("ResyncAction");
        InviteEventButton.SyncAll();
        UpdateData();
    }

    public void SendGift()
    {
        if (friendInfo is not { } friend) return;
        // Both ways use the friend held at the press, even if this button shows another by the
        // time the callback runs.
        if (instantAction) Friends.SendGifts([friend], null, AfterSendAction);
        else SendGiftPopup.ShowPopup(friend, () =>
        {
            // Forced, unlike the request in SetFriendInfo. UpdateAdditionalData drops the answer
            // if the button has moved on to a friend with another uid.
            friend.GetAdditionalData(UpdateAdditionalData, forced: true, debug: false);
            AfterSendAction();
        });
    }

    public void RequestGift()
    {
        Log.Info("Requesting a gift from Friend!");
        Request(GiftType.GIFT);
    }

    public void UnlockLevel() => Request(GiftType.UNLOCK);

    void Request(GiftType kind)
    {
        if (friendInfo != null) Friends.RequestGifts([friendInfo], kind, AfterSendAction, "");
    }

    public void AfterSendAction()
    {
        Log.Info("AfterSendAction");
        afterSendAction?.Invoke(this);
    }

    public void Invite()
    {
        if (InviteCallback == null) Log.Info("Cant invite - no callback!");
        else if (friendInfo != null) InviteCallback(friendInfo);
        // Runs even without a callback, so that the invite button again follows Friends.CanInvite.
        UpdateData();
    }

    public void Message()
    {
        if (friendInfo != null) GuiBase.MessagePopup(friendInfo);
    }

    public void Duel()
    {
        if (friendInfo != null) duelCallback?.Invoke(friendInfo);
    }

    /// <summary>
    /// A missing toggle counts as unchecked.
    /// </summary>
    public void OnCheck() => RunCallback(Get<Toggle>()?.Value == true);

    /// <summary>
    /// Compares by uid, because UpdateData may have put another object for the same friend in
    /// friendInfo.
    /// </summary>
    public void CheckboxCheck(List<FriendInfo> checkedFriends) =>
        SetCheckboxChecked(checkedFriends.Exists(friend => friend.uid == friendInfo?.uid));

    /// <summary>The owner hears of it even when nothing changes.</summary>
    public void SetCheckboxChecked(bool isChecked)
    {
        // Set silently, so that the owner is told once, by the call below, and not through OnCheck
        // as well.
        Get<Toggle>()?.SetSilently(isChecked);
        RunCallback(isChecked);
    }

    public void RunCallback(bool isChecked)
    {
        if (CheckboxCallback == null) Log.Info("Callback = null");
        else if (friendInfo != null) CheckboxCallback(friendInfo, isChecked);
    }
}
