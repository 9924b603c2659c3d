using System.Numerics;

namespace Mirelglow;

/// <summary>
/// The player and the friends who have won a level, best first. It shows what is known at once, and the rest when the server answers.
/// </summary>
public sealed class FriendsScores : Component
{
    const float CheerSeconds = 0.6f, CheerScale = 1.3f;

    /// <summary>Each friend's score and place on each level, as last shown in this run.</summary>
    sealed class Seen
    {
        public readonly Dictionary<(string, Campaign, int), int> Scores = [], Places = [];
    }

    /// <summary>Those without a score first, then the highest.</summary>
    public sealed class FriendComparable(Campaign currentCampaign, int currentLevelIndex) : IComparer<FriendInfo>
    {
        public int Compare(FriendInfo? x, FriendInfo? y) => Score(y).CompareTo(Score(x));

        long Score(FriendInfo? friend) =>
            ProgressLogic.GetScoreList(friend, currentCampaign).TryGetValue(currentLevelIndex, out int score) ? score : long.MaxValue;
    }

    /// <summary>None: that of the interface's settings.</summary>
    public FriendScore? friendScorePrefab;
    /// <summary>It fills the widget of the object above it.</summary>
    public required ScrollView friendListPanel;
    /// <summary>Inside the scroll view: a few cards serve for any number of friends.</summary>
    public required RecycledList cards;
    public SceneObject? loadingFriends;
    public LabelWidget? noFriendsLabel;
    /// <summary>What the scores lie on, if it needs them to be shown.</summary>
    public SidePanel? side;
    /// <summary>Tells whom the player has just passed, in place of its own words. Only for the panel of a won level.</summary>
    public LabelWidget? passedLabel;
    public bool vertical = true;
    public int friendsDistance = 130;

    public InviteButtons? inviteButtons;
    /// <summary>The invitation takes the place of a card: before the first one, or after the last.</summary>
    public bool moveInviteButtonToScrollView, InviteButtonAtBeginning = true;

    [NotStored] public LevelConfigAbstract? levelConfig;

    List<FriendInfo> ranking = [];
    FriendInfo? myInfo;
    int myScoreBefore;
    bool isLoading;
    Vector2 laidOutFor;

    /// <summary>Best first.</summary>
    public IReadOnlyList<FriendInfo> Ranking => ranking;

    static Seen Shared => Host.Current.State<Seen>();
    int FirstSlot => inviteButtons != null && moveInviteButtonToScrollView && InviteButtonAtBeginning ? 1 : 0;

    public void SetLevelConfig(LevelConfigAbstract? newLevelConfig)
    {
        inviteButtons?.SyncInviteButton(InviteFriends);
        myInfo = The.progress != null && Friends.IsFriendsSupported() ? Friends.GetMyInfo() : null;
        if (newLevelConfig != levelConfig && myInfo != null) myScoreBefore = GetScore(myInfo, newLevelConfig);
        levelConfig = newLevelConfig;
        AddPlayers();
    }

    public void InviteFriends() => InviteFriendsPopup.ShowPopup(null, random: false);

    void AddPlayers()
    {
        var level = levelConfig;
        var place = level?.levelParameters;
        var request = myInfo == null || place == null || Friends.GetFriendsCount() == 0 || The.setup.fakeFriends ? null
            : LevelFriendScoresRequest.CreateRequest(place.campaign, place.index);
        isLoading = request != null;
        RearrangeButtons();
        Server.SendPostRequest(request, answer =>
        {
            WWWRequestEncoder.TryDecodeResponse(answer, LevelFriendScoresResponse.Deserialize, out var response);
            foreach (var (uid, score) in response?.scores ?? [])
                if (uid != "") Friends.GetFriendInfo(uid)?.AddScore(place!.campaign, place.index, score);
            if (IsDestroyed || level != levelConfig) return;
            isLoading = false;
            RearrangeButtons();
        });
    }

    public void RearrangeButtons()
    {
        ranking = Rank();
        foreach (var (index, friend) in ranking.Index())
        {
            SaveScore(friend, levelConfig);
            SavePlace(friend, levelConfig, index + 1);
        }
        loadingFriends?.Active = isLoading && ranking.Count == 0;
        noFriendsLabel?.Owner.Active = !isLoading && ranking.Count == 0;
        side?.SetEmpty(!isLoading && ranking.Count == 0 && inviteButtons == null);
        laidOutFor = default;
        if (!isLoading) AnimatePlace();
    }

    // Of equal scores the player's comes last: to pass a friend takes more points.
    List<FriendInfo> Rank() => myInfo == null || levelConfig?.levelParameters is not { } place ? [] :
    [
        .. Friends.GetFriends().Where(friend => friend.uid != myInfo.uid).Append(myInfo).Where(friend => ScoreOf(friend) > 0)
            .Order(new FriendComparable(place.campaign, place.index)),
    ];

    int ScoreOf(FriendInfo friend) => ProgressLogic.GetScore(friend, levelConfig);

    // The room is known only once the popup stands, and changes with the window.
    protected override void OnLateFrame()
    {
        if (friendListPanel.Owner.Parent?.Get<Widget>() is { } room && room.Size != laidOutFor) LayOut(laidOutFor = room.Size);
    }

    /// <summary>Puts the cards in a row or a column, and the player's own into view.</summary>
    void LayOut(Vector2 room)
    {
        friendListPanel.Owner.LocalPosition = default;
        friendListPanel.Panel.ClipOffset = default;
        friendListPanel.Panel.ClipSize = room;
        bool holdsInvitation = inviteButtons != null && moveInviteButtonToScrollView;
        cards.ItemTemplate ??= friendScorePrefab.Alive()?.Owner ?? GuiSettings.GetFriendScorePrefab();
        if (cards.ItemTemplate == null) Log.Warning("No friend score prefab found!!");
        cards.Horizontal = !vertical;
        cards.ItemSize = friendsDistance;
        cards.Fill = FillCard;
        (friendListPanel.Movement, friendListPanel.ContentPivot) =
            vertical ? (ScrollMovement.Vertical, Pivot.Top) : (ScrollMovement.Horizontal, Pivot.Left);
        cards.Get<EmptyWidget>()!.Size = new Vector2(friendsDistance);
        cards.Count = ranking.Count + (holdsInvitation ? 1 : 0);
        if (holdsInvitation)
            inviteButtons!.SetButtonPositionAndEnable(GetPosition(InviteButtonAtBeginning ? 0 : ranking.Count) + GetPosition(1) / 2);

        friendListPanel.ResetPosition();
        // The one to beat stays in view before the player.
        var before = GetPosition(Math.Max(0, ranking.IndexOf(myInfo!) - 1));
        friendListPanel.MoveBy(new Vector2(-before.X, -before.Y));
        friendListPanel.KeepInside();
    }

    /// <summary>How far this slot lies from the first.</summary>
    public Vector3 GetPosition(int i) => vertical ? new Vector3(0, -i * friendsDistance, 0) : new Vector3(i * friendsDistance, 0, 0);

    void FillCard(SceneObject item, int slot)
    {
        int index = slot - FirstSlot;
        item.Active = index >= 0 && index < ranking.Count;
        if (!item.Active || item.Get<FriendScore>() is not { } card) return;
        var friend = ranking[index];
        card.SetFriendInfo(friend);
        card.SetScore(ScoreOf(friend));
        card.SetPlace(index + 1);
        card.SetMe(friend == myInfo);
    }

    void AnimatePlace()
    {
        if (passedLabel == null || myInfo == null) return;
        int mine = ScoreOf(myInfo);
        if (ranking.Find(friend => ScoreOf(friend) < mine && ScoreOf(friend) >= myScoreBefore) is not { } passed) return;
        passedLabel.Get<Localize>()?.Enabled = false;
        passedLabel.Text = Localization.Format("FriendPassed", passed.ShownFirstName);
        var settle = TweenScale.Begin(passedLabel.Owner, CheerSeconds, Vector3.One);
        settle.from = new Vector3(CheerScale);
        settle.Method = EaseMethod.BounceIn;
    }

    public static int GetScore(FriendInfo? friend, LevelConfigAbstract? level) =>
        KeyOf(friend, level) is { } key ? Shared.Scores.GetValueOrDefault(key) : 0;

    public static int GetPlace(FriendInfo? friend, LevelConfigAbstract? level) =>
        KeyOf(friend, level) is { } key ? Shared.Places.GetValueOrDefault(key) : 0;

    public static void SaveScore(FriendInfo friend, LevelConfigAbstract? level)
    {
        if (KeyOf(friend, level) is { } key) Shared.Scores[key] = ProgressLogic.GetScore(friend, level);
    }

    public static void SavePlace(FriendInfo friend, LevelConfigAbstract? level, int place)
    {
        if (KeyOf(friend, level) is { } key) Shared.Places[key] = place;
    }

    static (string, Campaign, int)? KeyOf(FriendInfo? friend, LevelConfigAbstract? level) =>
        friend?.uid is { Length: > 0 } uid && level?.levelParameters is { } place ? (uid, place.campaign, place.index) : null;
}
