namespace Mirelglow;

/// <summary>The friends of the player. Without a network of friends there are none.</summary>
public static class Friends
{
    sealed class Known
    {
        public List<FriendInfo> Friends = [];
        public readonly List<GiftResponse> Gifts = [];
    }

    static Known State => Host.Current.State<Known>();

    /// <summary>Those that wait to be shown, oldest first.</summary>
    public static List<GiftResponse> currentGifts => State.Gifts;
    public static int GiftCount => currentGifts.Count;
    public static GiftResponse? GetFirstGift() => currentGifts.FirstOrDefault();

    public static void RemoveFirstGift()
    {
        if (GiftCount > 0) currentGifts.RemoveAt(0);
    }

    public static void AddGifts(List<GiftResponse> gifts)
    {
        currentGifts.AddRange(gifts);
        Integration.ShowGiftsAndBonusesPopup();
    }

    public static List<FriendInfo> GetFriends() => [.. State.Friends];
    public static void UpdateFriends(List<FriendInfo>? friends) => State.Friends = friends ?? [];
    public static void StartFriendsRequest() => Server.SendPostRequest(Server.WrapRequest(new GetFriendsRequest()), AbstractPaymentService.TakeFriends);

    /// <summary>This friend has sent a key.</summary>
    public static void AddFriendKey(string? uid)
    {
        var senders = KeySenders();
        senders.Add(uid);
        Prefs.SetString(PrefsKind.FriendsKeys, senders.ToString());
        Prefs.Save();
    }

    /// <summary>Those who have sent a key for the next gate and are friends still, once for each key.</summary>
    public static List<FriendInfo> ListFriendsKeys() => [.. KeySenders().Select(uid => State.Friends.Find(friend => friend.uid == uid.AsString)).OfType<FriendInfo>()];

    public static void ClearFriendsKeys()
    {
        Prefs.DeleteKey(PrefsKind.FriendsKeys);
        Prefs.Save();
    }

    static JsonArray KeySenders() => JsonArray.Parse(Prefs.GetString(PrefsKind.FriendsKeys, null)) ?? [];

    /// <summary>The player's own record, once there is a partner service.</summary>
    public static FriendInfo? GetMyInfo() => null;

    /// <summary>For texts that follow the player's gender.</summary>
    public static GenderKind GetMyGender() => GetMyInfo()?.gender ?? (GenderKind)Prefs.GetInt(PrefsKind.PlayerGender, (int)GenderKind.Male);

    public static bool IsFriendsSupported() => false;
    public static int GetFriendsCount() => 0;
    public static int GetGiftableFriendsCount() => 0;
    /// <summary>Whether at least one friend can be asked for that now.</summary>
    public static bool CanRequest(GiftType giftType) => false;
    /// <summary>Seconds until a friend can be asked again.</summary>
    public static float GetDelayTillNextRequest(GiftType giftType) => 0;
    public static void ShowMaxLevelLeaderboardsPopup() { }
}
