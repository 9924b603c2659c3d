using Account = Mirelglow.Auth;

namespace Mirelglow;

/// <summary>A store with a login of its own, and none at the game server. Its kit brings the friends.</summary>
public sealed class XiaomiPaymentService : StandalonePaymentService
{
    public static void CallSdkApi(string apiName, params string[] arguments) => XiaomiLoader.CallSdkApi(apiName, arguments);

    public override void Init(string userid)
    {
        base.Init(userid);
        Auth(userid);
    }

    public override void Auth(string userID) => StartRoutine(NoLoginRoutine());
    public override AuthRequest? GetAuthRequest() => null;
    public override string GetPartnerName() => "xiaomi";
    public override Language GetDefaultLanguage() => Language.Chinese;
    public override string GetClientId() => DeviceUniqueIdentifier.Get();

    /// <summary>From the kit.</summary>
    public void OnFriendsReceived(string friendsJson)
    {
        Log.Info("Friends received:" + friendsJson);
        if (JsonObject.Parse(friendsJson, "The store's friends")?.GetArray("app_friends") is not { } listed) return;
        List<SyncFriend> friends = [.. listed.OfType<JsonObject>().Select(friend =>
            new SyncFriend(friend.GetString("user_id"), friend.GetString("nickname"), friend.GetString("profile_image_url"), ""))];
        Log.Info($"Will sync {friends.Count} friends");
        PostFriends(friends);
        if (!Account.IsAuthorized())
            Friends.UpdateFriends(friends.ConvertAll(friend =>
                new FriendInfo { uid = friend.uid, name = friend.name, lastName = friend.lastName, photo = friend.photo }));
    }

    /// <summary>From the kit.</summary>
    public void OnQuit(string data) => Engine.Quit();
}
