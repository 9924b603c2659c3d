namespace Mirelglow;

/// <summary>Who the player is on a social network, in whatever form its adapter has for that.</summary>
public sealed class AuthIdentityData(object? data)
{
    public object? Data { get; set; } = data;
}

/// <summary>The adapter of a social network. No build has one, so whoever asks for it must do without.</summary>
public interface ISocialBehavour
{
    void ShowInviteFriendsNativeUI(List<FriendInfo>? friends, Action? onUIClosed);
    void SetInviteCallback(Action<FriendInvitation> invited);
    void Logout();
    List<FriendInfo> GetInvitableFriends();
    bool CanInvite(string uid);
    void SyncFriends(string syncData);
    void GetFriends(Action<List<FriendInfo>> received);
    void GetInvitedFriends(Action<List<FriendInvitation>> received);
    FriendInfo GetMyInfo();
    void AddAuthIdentity(AuthIdentityData identity);
    AuthIdentityData GetFacebookIdentity(string token);
    void PostActivity(ShareObject shareObject, bool automatic);
}
