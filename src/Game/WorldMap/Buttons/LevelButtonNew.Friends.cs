using System.Numerics;

namespace Mirelglow;

// The faces of friends who have come as far as this level.
public partial class LevelButtonNew
{
    const int PhotoSize = 48;
    const float FaceWidth = 1.2f, FaceHeight = 1.3f, MoveSeconds = 0.5f, OwnMoveSeconds = 3.5f;

    /// <summary>Behind the buttons: a face that reaches over the next level must not take its taps.</summary>
    const float FaceDepth = 0.1f;

    /// <summary>From a face's middle to that of anything else.</summary>
    const float RoomOfFace = 0.85f;

    static readonly Vector2[] sides = [new(1, 1), new(-1, 1), new(1, -1), new(-1, -1)];

    sealed class Faces
    {
        public readonly Dictionary<string, FriendButtonEngine> ByFriend = [];
        public readonly Dictionary<string, LevelButtonNew> Levels = [];
    }

    [NotStored] public Dictionary<string, FriendInfo> friendsOnThisLevel = [];
    [NotStored] public OrderedDictionary<string, FriendButtonEngine> friendButtonsOnThisLevel = [];

    /// <summary>By the friend's id: the one face that each has on the map, and the button that holds it.</summary>
    public static Dictionary<string, FriendButtonEngine> friendsOnLevelsButtons => Host.Current.State<Faces>().ByFriend;
    public static Dictionary<string, LevelButtonNew> friendsOnLevels => Host.Current.State<Faces>().Levels;

    public SceneObject FriendsParent => Owner;

    public static FriendButtonEngine? GetFriendButton(FriendInfo friend) =>
        friendsOnLevelsButtons.GetValueOrDefault(friend.uid ?? "").Alive();

    public static LevelButtonNew? GetLevelButton(FriendInfo friend) => friendsOnLevels.GetValueOrDefault(friend.uid ?? "").Alive();

    public static void ClearFriendsOnMap()
    {
        MapLog.Info("ClearFriendsOnMap");
        friendsOnLevelsButtons.Clear();
        friendsOnLevels.Clear();
        FriendButtonEngine.ResetRendererOffset();
    }

    /// <summary>A face that stands on another level comes over from there.</summary>
    public void AddFriend(FriendButtonEngine? template, FriendInfo friend, bool instant, bool thisIsMe)
    {
        if (template == null)
        {
            Log.Error("FriendButtonPrefab is null: " + friend.name);
            return;
        }
        if (friend.uid is not { } uid || CampaignMapEngine.GetInstance() is not { } map) return;
        if (!friendsOnThisLevel.ContainsKey(uid) && friendsOnThisLevel.Count >= map.maxFriendsPerLevelCount && !Neighbours.Include(friend))
            SendNeighbourAway();
        if (friendsOnThisLevel.ContainsKey(uid) || friendsOnThisLevel.Count >= map.maxFriendsPerLevelCount)
        {
            if (GetFriendButton(friend) is { } shown) shown.Sync(friend);
            else MapLog.Info("Friend button not found for:" + friend);
            MapLog.Info($"Friend already found on this level:{levelIndex} :{friend.name} :{friend.photo}");
        }
        else
        {
            MapLog.Info($"Adding friend {friend.name} to level: before was: {friendsOnThisLevel.Count}");
            var face = TakeFace(friend) ?? MakeFace(template, friend, uid, map.faceScale);
            (friendsOnLevels[uid], friendsOnThisLevel[uid], friendButtonsOnThisLevel[uid]) = (this, friend, face);
            if (instant) RepositionAllButtons(instant: true, "");
        }
        RepositionAllButtons(instant: false, "");
    }

    // Neighbours flock round the player, and must not keep a real friend off the map.
    void SendNeighbourAway()
    {
        if (friendsOnThisLevel.Values.LastOrDefault(Neighbours.Include)?.uid is { } neighbour) SendAway(neighbour);
    }

    /// <summary>Who is no longer a friend leaves the map.</summary>
    public static void SendStrangersAway()
    {
        var known = Friends.GetFriends().Append(Friends.GetMyInfo()).Select(static friend => friend?.uid).ToHashSet();
        foreach (string uid in friendsOnLevelsButtons.Keys.Where(uid => !known.Contains(uid)).ToArray()) SendAway(uid);
    }

    static void SendAway(string uid)
    {
        if (!friendsOnLevelsButtons.Remove(uid, out var face)) return;
        if (friendsOnLevels.Remove(uid, out var level)) level.Forget(uid);
        if (face.Alive() != null) Destroy(face.Owner);
    }

    FriendButtonEngine? TakeFace(FriendInfo friend)
    {
        if (GetFriendButton(friend) is not { } face) return null;
        if (GetLevelButton(friend) is { } holder)
        {
            holder.RemoveFriend(friend, face);
            holder.RepositionAllButtons(instant: false, "");
        }
        var scale = face.Owner.LocalScale;
        face.Owner.SetParent(FriendsParent);
        face.Owner.LocalScale = scale;
        return face;
    }

    FriendButtonEngine MakeFace(FriendButtonEngine template, FriendInfo friend, string uid, float scale)
    {
        var face = friendsOnLevelsButtons[uid] = AddChild(FriendsParent, template);
        Log.Info($"Adding {uid}:{face}");
        face.SetFriendInfo(friend, MonsterKind.None, PhotoSize, PhotoSize);
        face.Owner.LocalScale = new Vector3(scale);
        return face;
    }

    /// <summary>The face itself stays, for the button that takes it over.</summary>
    public void RemoveFriend(FriendInfo friend, FriendButtonEngine face) => Forget(friend.uid ?? "");

    void Forget(string uid)
    {
        friendsOnThisLevel.Remove(uid);
        friendButtonsOnThisLevel.Remove(uid);
    }

    /// <summary>In centred rows, one above the other; the more there are, the smaller.</summary>
    /// <param name="instantUid">With <paramref name="instant"/>: the one face that jumps; empty for all.</param>
    public void RepositionAllButtons(bool instant, string instantUid)
    {
        int count = friendButtonsOnThisLevel.Count;
        if (count == 0 || CampaignMapEngine.GetInstance() is not { } map) return;
        int perRow = Math.Max(1, map.maxFriendsRow);
        float size = Math.Min(map.faceScale, (float)map.maxFriendsResize / count), middle = (Math.Min(perRow, count) - 1) / 2f;
        Vector2[] places = [.. Enumerable.Range(0, count).Select(i =>
            new Vector2(map.faceOffsetX + size * FaceWidth * (i % perRow - middle), map.faceOffset + size * FaceHeight * (i / perRow)))];
        var side = map.faceOffsetX == 0 ? Vector2.One : FreeSide(map, places);
        foreach (var (i, (uid, face)) in friendButtonsOnThisLevel.Index())
        {
            var place = new Vector3(places[i] * side, FaceDepth);
            bool jumps = instant && (instantUid == "" || instantUid == uid);
            TweenPosition.Begin(face.Owner, jumps ? 0 : uid == Friends.GetMyInfo()?.uid ? OwnMoveSeconds : MoveSeconds, place).Method =
                EaseMethod.EaseOut;
            TweenScale.Begin(face.Owner, jumps ? 0 : MoveSeconds, new Vector3(size));
        }
    }

    /// <summary>
    /// Faces that stand beside the button are mirrored to where they hide least: of other levels, of Mirel, and of things to tap.
    /// </summary>
    Vector2 FreeSide(CampaignMapEngine map, Vector2[] places)
    {
        var levels = map.GetLevelButtonList().OfType<LevelButtonNew>().Where(other => other != this)
            .Select(other => other.Owner.Position.AsVector2());
        var things = CitybuilderMapLogic.ItemListeners.Select(thing => thing.ReturnItemTransform()?.Get<BoxCollider>())
            .OfType<BoxCollider>()
            .Select(box => box.Owner.Position.AsVector2() + box.Offset);
        Vector2[] taken = [.. levels, .. things, .. map.Get<MapArrival>()?.Figure() ?? []];
        var at = Owner.Position.AsVector2();
        return sides.MinBy(side =>
            places.Sum(place => taken.Sum(other => Math.Max(0, RoomOfFace - Vector2.Distance(at + place * side, other)))));
    }
}
