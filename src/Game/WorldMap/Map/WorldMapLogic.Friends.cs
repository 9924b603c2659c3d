namespace Mirelglow;

// Whose face stands on which level.
public partial class WorldMapLogic
{
    sealed class Whereabouts
    {
        public readonly Dictionary<Campaign, Dictionary<string, int>> Levels = [];
    }

    /// <summary>None shows nobody. A map on which Mirel walks needs none for the player.</summary>
    public FriendButtonEngine? MapFriendPrefab, MapMePrefab;

    /// <summary>The developers' made-up login has not run on this map yet.</summary>
    [NotStored] public bool firstRun = true;

    /// <summary>Where each friend stood last in this run, so that the next map can show the way since.</summary>
    public static Dictionary<Campaign, Dictionary<string, int>> friendsPositions => Host.Current.State<Whereabouts>().Levels;

    public void AddFriendsToMap()
    {
        // The online services may answer after the map was left.
        if (IsDestroyed) return;
        if (GlobalSetup.cheats && firstRun && Store.Get(Friends.FakeFriendsKey, 0) == 1)
        {
            firstRun = false;
            Integration.instance?.FakeAuth();
        }
        if (CampaignsMap == null)
        {
            Log.Info("Not adding friends to map!");
            return;
        }
        MapLog.Info("Add Friends To Map");
        if (The.progress == null || MapFriendPrefab == null || !Friends.IsFriendsSupported()) return;
        var me = Friends.GetMyInfo();
        if (me == null) Log.Warning("My info is null!");
        else if (MapMePrefab != null && me.uid != "") AddFriendToLevel(me, ProgressLogic.GetMaxUnlockedLevelAndCampaign(), me: true);
        var friends = Friends.GetFriends();
        MapLog.Info($"trying to add {friends.Count} friends on map");
        foreach (var friend in friends)
        {
            if (friend == null) Log.Info("Friendinfo from friends is null!");
            else if (friend.uid == me?.uid) MapLog.Info($"Not adding Friend: {friend.name} because its MY ID: {friend.uid}");
            else friend.GetAdditionalData(OnFriendKnown, forced: false, debug: false);
        }
    }

    void OnFriendKnown(FriendInfoResponse? response, FriendInfo friend)
    {
        if (response == null)
        {
            Log.Warning("response = null");
            return;
        }
        MapLog.Info($"Got friend info response! for {friend.name} uid: {friend.uid} {response.campaigns}");
        if (!IsDestroyed && response.campaigns is { } reached) AddFriendToCampaigns(friend, reached.levels);
    }

    /// <summary>A friend stands on the level after the last one won.</summary>
    public void AddFriendToCampaigns(FriendInfo friend, Dictionary<Campaign, CampaignInfo> levels)
    {
        var furthest = The.campaigns.GetMaxCampaignFromListWithLevels(levels);
        if (levels.TryGetValue(furthest, out var reached))
            AddFriendToLevel(friend, CampaignLevelIndex.GetNextLevelConfig(furthest, reached.lastLevel), me: false);
    }

    public void AddFriendToLevel(FriendInfo friend, CampaignLevelIndex? place, bool me)
    {
        MapLog.Info($"Add Friend To Level:{place} -> {friend.name}");
        if (place == null) return;
        if (string.IsNullOrEmpty(friend.uid))
        {
            Log.Error($"friendInfo uid is null or empty while AddFriendToLevel: {place} {me}");
            return;
        }
        var before = GetFriendLastKnownPosition(friend);
        SetFriendLastKnownPosition(friend, place);
        if (GetLevelButton(place, 0) is not { } button)
        {
            MapLog.Info($"Not found buttonNew for friend  {friend.name} for level:{place}/{before}");
            return;
        }
        var template = me ? MapMePrefab : MapFriendPrefab;
        var start = GetLevelButton(before, 0) ?? button;
        MapLog.Info(start == button
            ? $"Setting friend {friend.name} to button"
            : $"Moving friend {friend.name} from button {before} to button {place}");
        start.AddFriend(template, friend, instant: true, me);
        if (start != button) button.AddFriend(template, friend, instant: false, me);
    }

    /// <summary>In the highest campaign in which the friend was seen.</summary>
    public static CampaignLevelIndex? GetFriendLastKnownPosition(FriendInfo friend)
    {
        string uid = friend.uid ?? "";
        var campaign =
            The.campaigns.GetMaxCampaignFromList([.. friendsPositions.Keys.Where(seen => friendsPositions[seen].ContainsKey(uid))]);
        return campaign == Campaign.None ? null : CampaignLevelIndex.ConstructValidLevelIndex(campaign, friendsPositions[campaign][uid]);
    }

    public static void SetFriendLastKnownPosition(FriendInfo friend, CampaignLevelIndex place)
    {
        if (!friendsPositions.TryGetValue(place.campaign, out var levels)) friendsPositions[place.campaign] = levels = [];
        if (string.IsNullOrEmpty(friend.uid)) Log.Error("FriendInfo uid is null or empty while setting last known friend position!");
        else levels[friend.uid] = place.levelIndex;
    }
}
