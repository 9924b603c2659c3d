using System.Numerics;

namespace Mirelglow;

/// <summary>Lists whom the partner's network lets the player invite, all ticked, below the rewards for invitations.</summary>
public sealed class InviteFriendsPopup : IngamePopup
{
    public const int MaxFriends = 10;

    public required FriendButton extistingFriendButtonPrefab;
    public required SceneObject existingFriendsPanel;
    public Button? inviteAllButton;
    public ScrollView? scrollView;
    public Toggle? selectAll;
    /// <summary>How far the next reward is.</summary>
    public LabelWidget? invitedTotalLabel;
    /// <summary>From column to column, and from line to line.</summary>
    public int spacing = 144, spacingY = 190;
    public int perRow = 3;

    [NotStored] public List<FriendInfo> friendList = [];
    /// <summary>Always the friends of the ticked cards.</summary>
    [NotStored] public List<FriendInfo> checkedFriends = [];
    [NotStored] public List<FriendButton> friendButtonsList = [];

    public static bool PopupExists() => PopupManager.PopupExists<InviteFriendsPopup>();

    /// <summary>Opens whichever way of inviting fits the partner.</summary>
    /// <param name="random">Lists made-up friends.</param>
    public static void ShowPopup(Action? onClose, bool random)
    {
        if (Utils.IsWebGL() && The.paymentService is { } partner && partner.IsFriendsSupported())
        {
            partner.ShowInviteFriendsNativeUI(null, onClose);
            return;
        }
        var friends = random ? MadeUpFriends() : Friends.GetInvitableFriends();
        Log.Info("Found friends to invite: " + (friends == null ? "NULL" : friends.Count));
        if (friends == null || !PopupExists()) InviteFriendsSimplePopup.ShowPopup(onClose);
        else if (!InvitationPopup.CheckSupport()) return;
        else if (InviteFriendsBonusRubiesPopup.IsOffered) InviteFriendsBonusRubiesPopup.ShowPopup(null);
        else PrefabLibrary.Show<InviteFriendsPopup>(null, popup => popup.SetFriends(friends));
    }

    static List<FriendInfo> MadeUpFriends() =>
        [.. Enumerable.Range(1, MaxFriends + 2).Select(number =>
            new FriendInfo { uid = "guest" + number, name = LanguageUtils.GenerateMyName(), CanInvite = true })];

    protected override void OnCreated()
    {
        base.OnCreated();
        InviteEventButton.onChangeState += SyncInvitedCount;
    }

    protected override void ManualOnDestroy() => InviteEventButton.onChangeState -= SyncInvitedCount;

    protected override void ManualStart()
    {
        selectAll?.OnChange.Set(SelectAll);
        inviteAllButton?.OnClick.Set(SendAllInvitations);
    }

    public void SetFriends(List<FriendInfo> newfriendList)
    {
        foreach (var card in friendButtonsList) Destroy(card.Owner);
        friendList = newfriendList;
        friendButtonsList = [];
        checkedFriends = [];
        selectAll?.SetSilently(friendList.Count > 0);
        SyncInvitedCount();
        foreach (var (x, friend) in friendList.Take(MaxFriends).Index()) AddFriendButton(x, friend);
        if (friendList.Count >= MaxFriends) Log.Info("Max friends displayed - recommend paging!");
        SyncInviteAll();
    }

    public void AddFriendButton(int x, FriendInfo friendInfo)
    {
        var card = AddChild(existingFriendsPanel, extistingFriendButtonPrefab);
        SetPosition(card, x);
        card.CheckboxCallback = CheckboxCallback;
        card.InviteCallback = InviteCallback;
        card.SetFriendInfo(friendInfo);
        card.ManualStart();
        card.SetCheckboxChecked(true);
        card.Owner.GetOrAdd<DragScroll>().ScrollView = scrollView;
        friendButtonsList.Add(card);
    }

    public void SetPosition(FriendButton card, int x)
    {
        card.Owner.LocalPosition = new Vector3(spacing * (x % perRow), -spacingY * (x / perRow), -1);
        card.slotNumber = x;
    }

    public void CheckboxCallback(FriendInfo friendInfo, bool isChecked)
    {
        // By id: a new list of friends may have replaced the record.
        checkedFriends.RemoveAll(ticked => ticked.uid == friendInfo.uid);
        if (isChecked) checkedFriends.Add(friendInfo);
        SyncInviteAll();
    }

    void SyncInviteAll() => UIUtils.SetEnabled(inviteAllButton, checkedFriends.Count > 0);

    /// <summary>All are ticked at first, so the first change ticks nobody.</summary>
    public void SelectAll() => friendButtonsList.ForEach(card => card.SetCheckboxChecked(selectAll?.Value ?? true));

    public void InviteCallback(FriendInfo friendInfo) => InvitedFriendsTestReturn([friendInfo]);

    public void SendAllInvitations()
    {
        Close();
        InvitedFriendsTestReturn([.. checkedFriends]);
    }

    public static void InvitedFriendsTestReturn(List<FriendInfo> friends)
    {
        Log.Info("Inviting friends:" + string.Join(", ", friends.Select(friend => friend.uid)));
        Friends.InviteFriendsFromList(friends);
    }

    public void SyncInvitedCount()
    {
        var open = FriendEventSetup.GetEventConfigs().Values.Where(milestone => !milestone.ConditionCompleted())
            .Select(milestone => milestone.friendCount).Where(count => count > 0).ToList();
        invitedTotalLabel?.Owner.Active = open.Count > 0;
        if (open.Count > 0)
            invitedTotalLabel?.Text =
                Localization.Format("InviteAndGetNextReward", The.progress?.GetInvitedFriendsCount() ?? 0, open.Max(), open.Min());
    }
}
