namespace Mirelglow;

// The factories give none without a login.

/// <summary>Asks for the player's friends.</summary>
public sealed class GetFriendsRequest : AbstractRequest
{
    public override string url => "integration/getFriends";
    public override string Serialize() => NoBody;
}

/// <summary>All friends that the player has now.</summary>
public sealed class GetFriendsResponse : RequestDecoder<GetFriendsResponse>
{
    [Json] public List<FriendInfo>? friends;
    /// <summary>Unix milliseconds by the server's clock, which the friends' waits go by; 0 from older ones.</summary>
    [Json] public long now;

    public override void OnDeserialized()
    {
        if (now == 0) return;
        foreach (var friend in friends ?? []) friend?.StartTimers(now);
    }
}

/// <summary>Asks for a player's progress; the answer is a <see cref="FriendInfoResponse"/>.</summary>
public sealed class GetFriendInfoRequest : AbstractRequest
{
    [Json] public string? uid, source;

    public override string url => "integration/friendInfo";

    public static GetFriendInfoRequest? GetGetFriendInfoRequest(string? uid, string source) =>
        Server.WrapRequest(new GetFriendInfoRequest { uid = uid, source = source });
}

/// <summary>Sends a gift or a request to friends, or answers theirs.</summary>
public sealed class GiftRequest : AbstractRequest
{
    [Json] public List<string?>? uids;
    [Json] public string? source, giftType;
    /// <summary>Of the request that this answers; else empty.</summary>
    [Json] public string? id;
    [Json] public string? data;

    public override string url => "integration/gift";

    public static GiftRequest? GetGiftRequest(List<FriendInfo> friends, GiftType kind, string id, string data) =>
        Server.WrapRequest(Of(friends, kind, id, data));

    /// <summary>Without a login.</summary>
    public static GiftRequest Of(List<FriendInfo> friends, GiftType kind, string id, string data) => new()
    {
        uids = friends.ConvertAll(friend => friend.uid),
        source = The.paymentService?.GetPartnerName(),
        giftType = EnumText.Name(kind),
        id = id,
        data = data,
    };
}

/// <summary>A friend as a partner's network tells of one.</summary>
public sealed class SyncFriend : AbstractRequest
{
    [Json] public string? uid, name, photo, lastName;
    public Sprite? PhotoTexture;

    public SyncFriend() { }

    public SyncFriend(string? uid, string? name, string? photo, string? lastName)
    {
        this.uid = uid;
        this.name = name;
        this.photo = photo;
        this.lastName = lastName;
    }

    public override string url => throw new NotSupportedException("Friends only travel in a request that syncs them.");

    public override string ToString() => $"Uid: {uid}, Name: {name}, Photo: {photo}, LastName: {lastName}";
}

/// <summary>Tells the server of the friends on a partner's network. They travel beside it, as the body.</summary>
public sealed class SyncFriendsRequest : AbstractRequest
{
    [Json] public List<SyncFriend>? friends;

    public override string url => "integration/syncFriends";

    public static SyncFriendsRequest? CreateSyncFriendsRequest(List<SyncFriend>? friends) =>
        Server.WrapRequest(new SyncFriendsRequest { friends = friends });
}

public sealed class SyncFriendsResponse
{
    public string? uid, name, photo;
}

/// <summary>Tells the server how friends shall see the player.</summary>
public sealed class SyncMyInfoRequest : AbstractRequest
{
    [Json] public string? name, photo, gender;
    [Json] public int age;
    [Json] public string? lang;

    public override string url => "integration/syncMyInfo";
}

/// <summary>Asks how the server knows the player.</summary>
public sealed class PlayerInfoRequest : AbstractRequest
{
    public override string url => "account/playerInfo";

    public static PlayerInfoRequest? GetPlayerInfoRequest() => Server.WrapRequest(new PlayerInfoRequest());
}

public sealed class PlayerInfoResponse : RequestDecoder<PlayerInfoResponse>
{
    [Json] public long rating, leagueId;
    [Json] public int division;
    [Json] public string? nick, photo;

    public override string ToString() =>
        $"Player info response:\nNick: {nick}\nRating: {rating}\nPhoto: {photo}\nLeague: {leagueId}\nDivision: {division} ";
}

/// <summary>A stranger to play against.</summary>
public sealed class OpponentInfoResponse
{
    public string? name, photo;
    public int rating;

    public override string ToString() => $"Name: {name}, Photo: {photo}, Rating: {rating}";
}

/// <summary>Asks for what the friends have scored on one level.</summary>
public sealed class LevelFriendScoresRequest : AbstractRequest
{
    [Json] public string? campaign;
    [Json] public int level;

    public override string url => "integration/friendsScores";

    public static LevelFriendScoresRequest? CreateRequest(Campaign campaign, int level) =>
        Auth.IsAuthorized() ? Server.WrapRequest(new LevelFriendScoresRequest { campaign = EnumText.Name(campaign), level = level }) : null;
}

public sealed class LevelFriendScoresResponse : IRecord
{
    /// <summary>The best of each friend, by uid.</summary>
    [Json] public Dictionary<string, int>? scores;
}

public sealed class IsFriendsOnlineRequest : AbstractRequest
{
    public override string url => "integration/isFriendsOnline";
}

public sealed class IsFriendsRegisteredRequest : AbstractRequest
{
    [Json] public List<string>? uids;

    public override string url => "integration/isFriendsRegistered";
}
