using System.Numerics;

namespace Mirelglow;

/// <summary>Deals a few of the friends who can take part, all ticked, and sends the same gift or request to those who stay so.</summary>
public abstract class MassPopupGeneral : IngamePopup
{
    const int UsualPerLine = 3;

    /// <summary>None: that of the interface's settings.</summary>
    public FriendButton? extistingFriendButtonPrefab;
    public required SceneObject existingFriendsPanel;
    public required Button sendGiftsButton;
    /// <summary>Deals anew.</summary>
    public Button? reloadButton;
    public Toggle? selectAll;
    public SceneObject? noFriendsLabel;
    /// <summary>From column to column and from line to line, and where the first card stands.</summary>
    public int spacing = 144, spacingY = 190, paddingX = -144, paddingY = 90;
    public int maxItemCount = 6, rows = 2;

    [NotStored] public GiftType giftType = GiftType.GIFT;
    /// <summary>Those who were not dealt yet.</summary>
    [NotStored] public OrderedDictionary<string, FriendInfo> availableRandomFriends = [];
    /// <summary>Always the friends of the ticked cards.</summary>
    [NotStored] public List<FriendInfo> checkedFriends = [];
    [NotStored] public List<FriendButton> friendButtonsList = [];

    protected static void Show<T>(GiftType giftType, Action? onClose) where T : MassPopupGeneral
    {
        if (!PopupManager.PopupExists<T>()) Log.Error(typeof(T).Name + " not found!");
        else PrefabLibrary.Show<T>(onClose, popup =>
        {
            popup.giftType = giftType;
            popup.ReloadFriends();
        });
    }

    public override bool AutofocusSetFromCode() => true;

    protected override void ManualStart()
    {
        reloadButton?.OnClick.Set(ReloadFriends);
        selectAll?.OnChange.Set(SelectAll);
        sendGiftsButton.OnClick.Set(SendRequests);
        AutoFocusButton = sendGiftsButton.Owner;
    }

    public void ReloadFriends() => UpdateFriendList();

    public void UpdateFriendList()
    {
        ResetRandomFriends();
        checkedFriends.Clear();
        selectAll?.SetSilently(true);
        if (friendButtonsList.Count == 0) AddFriendButtons();
        else foreach (var card in friendButtonsList.ToArray()) Deal(card);
    }

    public void ResetRandomFriends()
    {
        availableRandomFriends = Friends.GetFriendsCanRequest(giftType, sort: false);
        if (availableRandomFriends.Count > 0) return;
        Log.Info("No friends found to ask lives!!");
        GiftNotSentPopup.Explain(null, giftType);
        Close();
    }

    /// <summary>Each comes once, until all are dealt anew.</summary>
    public FriendInfo? GetRandomFriend()
    {
        if (availableRandomFriends.Count == 0) return null;
        int index = Rng.Effects.Range(0, availableRandomFriends.Count);
        var friend = availableRandomFriends.GetAt(index).Value;
        availableRandomFriends.RemoveAt(index);
        return friend;
    }

    public FriendButton? GetFriendPickPrefab() =>
        extistingFriendButtonPrefab.Alive() ?? GuiSettings.GetFriendPickPrefab()?.Get<FriendButton>();

    public void AddFriendButtons()
    {
        for (int x = 0; x < maxItemCount && availableRandomFriends.Count > 0; x++) AddFriendButton(x);
        noFriendsLabel?.Active = friendButtonsList.Count == 0;
    }

    public void AddFriendButton(int x)
    {
        if (GetFriendPickPrefab() is not { } template)
        {
            Log.Error("Friend prefab is null!");
            return;
        }
        var card = AddChild(existingFriendsPanel, template);
        card.giftType = giftType;
        card.CheckboxCallback = CheckboxCallback;
        card.SetAfterSendAction(GetOtherFriend);
        friendButtonsList.Add(card);
        SetPosition(card, x);
        Deal(card);
    }

    public void SetPosition(FriendButton card, int x)
    {
        int perLine = rows > 0 && maxItemCount >= rows ? maxItemCount / rows : UsualPerLine;
        card.Owner.LocalPosition = new Vector3(paddingX + x % perLine * spacing, paddingY - x / perLine * spacingY, -1);
        card.slotNumber = x;
    }

    /// <summary>This card's own button has sent something, so its friend is done.</summary>
    public void GetOtherFriend(FriendButton card)
    {
        card.RunCallback(false);
        Deal(card);
    }

    // A card for which no friend is left goes.
    void Deal(FriendButton card)
    {
        if (GetRandomFriend() is { } friend)
        {
            card.SetFriendInfo(friend);
            card.ManualStart();
            card.SetCheckboxChecked(true);
            return;
        }
        friendButtonsList.Remove(card);
        card.Owner.Active = false;
        CompressList();
    }

    public void CompressList()
    {
        foreach (var (x, card) in friendButtonsList.Index()) SetPosition(card, x);
    }

    public void CheckboxCallback(FriendInfo friend, bool isChecked)
    {
        checkedFriends.RemoveAll(ticked => ticked.uid == friend.uid);
        if (isChecked) checkedFriends.Add(friend);
    }

    /// <summary>All are ticked at first, so the first change ticks nobody.</summary>
    public void SelectAll()
    {
        foreach (var card in friendButtonsList) card.SetCheckboxChecked(selectAll?.Value ?? true);
    }

    public void SendRequests()
    {
        if (giftType == GiftType.LIFE) Friends.SendGifts(checkedFriends, Close, null);
        else if (giftType is GiftType.GIFT or GiftType.UNLOCK) Friends.RequestGifts(checkedFriends, giftType, Close, "");
        else Log.Warning("Wrong gift type for mass send:" + EnumText.Name(giftType));
    }
}
