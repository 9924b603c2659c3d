namespace Mirelglow;

/// <summary>
/// One friend in any list or popup: face, name, progress, and what the player can do for them. A template has the parts that it needs.
/// </summary>
public sealed partial class FriendButton : Component, ITooltipListener
{
    /// <summary>Of photos in lists and popups, in units.</summary>
    public const int PhotoSize = 100;

    public Sprite2DWidget? PhotoTexture;
    public SceneObject? LoadingObject, onlineObject;
    /// <summary>Says that this is one of the countryside's folk, and no player.</summary>
    public SceneObject? neighbourObject;
    public LabelWidget? FriendFullNameLabel, FirstNameLabel, StarsLabel, MaxLevel, RatingLabel;
    /// <summary>Both names, one below the other.</summary>
    public LabelWidget? StatsLabel;

    [NotStored] public FriendInfo? friendInfo;
    /// <summary>Its place in the list that holds it.</summary>
    [NotStored] public int slotNumber;

    bool delegatesSet;

    public void SetFriendInfo(FriendInfo? newFriendInfo, MonsterKind fallbackFace = MonsterKind.None,
        int photoW = PhotoSize, int photoH = PhotoSize)
    {
        friendInfo = newFriendInfo;
        if (newFriendInfo is not { } friend) return;
        friend.GetPhoto(LoadingObject, PhotoTexture?.Owner, fallbackFace, photoW, photoH);
        onlineObject?.Active = friend.online;
        neighbourObject?.Active = Neighbours.Include(friend);
        FriendFullNameLabel?.Text = friend.ShownName;
        FirstNameLabel?.Text = friend.ShownFirstName;
        SendGiftIcon?.Active = false;
        ShowStars(friend);
        // A long list of faces would otherwise ask the server for each one that scrolls by.
        if (MaxLevel != null || RatingLabel != null || StarsLabel != null)
            friend.GetAdditionalData(UpdateAdditionalData, forced: false, debug: false);
    }

    /// <summary>After the owner has set the friend, the purpose and its own handlers.</summary>
    public void ManualStart()
    {
        DropOtherButtons();
        UpdateData();
        if (delegatesSet) return;
        delegatesSet = true;
        InviteEventButton.onChangeState += Sync;
        BindButtons();
    }

    protected override void OnDestroyed() => InviteEventButton.onChangeState -= Sync;

    public void Sync()
    {
        // One that was never shown hears nothing of its end.
        if (IsDestroyed) InviteEventButton.onChangeState -= Sync;
        else UpdateData();
    }

    /// <summary>Shows the friend as the last list has them.</summary>
    public void UpdateData()
    {
        if (friendInfo != null) friendInfo = Friends.Latest(friendInfo);
        Reset();
    }

    public void Reset()
    {
        if (friendInfo == null) Log.Error("Friend info is null!", this);
        ShowDetails(friendInfo?.friendInfoResponse);
        SetLives();
        SyncGiftAfterTimer();
        Enable(InviteButton, friendInfo is { CanInvite: true, uid: { } uid } && Friends.CanInvite(uid));
    }

    public void UpdateAdditionalData(FriendInfoResponse? friendInfoResponse, FriendInfo thisFriendInfo)
    {
        // The answer may come when this shows another friend.
        if (IsDestroyed || thisFriendInfo.uid != friendInfo?.uid) return;
        ShowDetails(friendInfoResponse);
        SetLives();
    }

    void ShowDetails(FriendInfoResponse? response)
    {
        MaxLevel?.Owner.Active = response != null;
        if (response == null || friendInfo == null) return;
        onlineObject?.Active = response.online;
        ShowStars(friendInfo);
        SetMaxLevel(response);
        SetRating(response);
        SetStatsText();
    }

    void ShowStars(FriendInfo friend) => StarsLabel?.Text = Localization.Format("CollectedStars", friend.GetTotalStars());

    public void SetMaxLevel(FriendInfoResponse response) =>
        MaxLevel?.Text =
            Localization.Format("MaxCompletedLevel", The.campaigns.GetMaxTotalIndexFromListWithLevels(response.campaigns?.levels));

    public void SetRating(FriendInfoResponse response) => RatingLabel?.Text = Numbers.Write(response.rating);
    public void SetStatsText() => StatsLabel?.Text = friendInfo?.ShownNamesInLines ?? "";

    public void OnTooltip(bool show)
    {
        if (FriendFullNameLabel == null) HoverTip.Show(show && friendInfo != null ? friendInfo.ShownName : "");
    }
}
