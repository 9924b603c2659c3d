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
}

/// <summary>Asks for a player's progress; the answer is a <see cref="FriendInfoResponse"/>.</summary>
public sealed class GetFriendInfoRequest : AbstractRequest
{
    [Json] public string? uid, source;

    public override string url => "integration/friendInfo";

    public static GetFriendInfoRequest? GetGetFriendInfoRequest(string? uid, string source) => Server.WrapRequest(new GetFriendInfoRequest { uid = uid, source = source });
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

    public static GiftRequest? GetGiftRequest(List<FriendInfo> friends, GiftType kind, string id, string data) => Server.WrapRequest(new GiftRequest
    {
        uids = friends.ConvertAll(friend => friend.uid),
        source = The.paymentService?.GetPartnerName(),
        giftType = EnumText.Name(kind),
        id = id,
        data = data,
    });
}

/// <summary>A friend as a partner's network tells of one.</summary>
public sealed class SyncFriend : AbstractRequest
{
    [Json] public string? uid, name, photo, lastName;

    public SyncFriend() { }
    public SyncFriend(string? uid, string? name, string? photo, string? lastName) => (this.uid, this.name, this.photo, this.lastName) = (uid, name, photo, lastName);

    public override string url => throw new NotSupportedException("Friends only travel in a request that syncs them.");
}

/// <summary>Tells the server of the friends on a partner's network. They travel beside it, as the body.</summary>
public sealed class SyncFriendsRequest : AbstractRequest
{
    [Json] public List<SyncFriend>? friends;

    public override string url => "integration/syncFriends";

    public static SyncFriendsRequest? CreateSyncFriendsRequest(List<SyncFriend>? friends) => Server.WrapRequest(new SyncFriendsRequest { friends = friends });
}

/// <summary>Hands in a code; what it is worth comes with a ping.</summary>
public sealed class PromoCodeRequest : AbstractRequest
{
    [Json] public string? promocode;

    public override string url => "integration/promocode";

    public static void ReportPromoCodeRequest(string code) => Server.SendPostRequest(Server.WrapRequest(new PromoCodeRequest { promocode = code }));
}
