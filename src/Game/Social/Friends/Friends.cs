namespace Mirelglow;

/// <summary>The player's friends, as the server has last listed them.</summary>
public static partial class Friends
{
    /// <summary>At 1 friends count as supported whatever the partner says: for the developers' made-up ones.</summary>
    public const string FakeFriendsKey = "FakeFriends";

    sealed class Known
    {
        public readonly OrderedDictionary<string, FriendInfo> Friends = [];
        public readonly List<GiftResponse> Gifts = [];
        public FriendInfo? Me;
        public PlayerInfoResponse? MyInfo, MyNick;
        public string? ConfirmedName;
        public bool HasDetails, HasNews;
    }

    /// <summary>Those who are away first; of the others, those of whom nothing is known, then those with most lives.</summary>
    public sealed class FriendPriorityComparable : IComparer<FriendInfo>
    {
        public int Compare(FriendInfo? x, FriendInfo? y) => Rank(x).CompareTo(Rank(y));

        static (int Group, long FewLives) Rank(FriendInfo? friend) =>
            friend is not { online: true } ? (0, 0) : friend.friendInfoResponse is { } known ? (2, -(long)known.livesAmount) : (1, 0);
    }

    static Known State => Host.Current.State<Known>();

    public static bool gotAtLeastOneFriendInfo => State.HasDetails;

    public static bool IsFriendsSupported() => Store.Get(FakeFriendsKey, 0) == 1 || The.paymentService?.IsFriendsSupported() == true;

    // The list.

    public static List<FriendInfo> GetFriends() => [.. State.Friends.Values];
    public static int GetFriendsCount() => State.Friends.Count;
    public static bool FriendExists(string? uid) => HasUid(uid, "check Friends.FriendExists") && State.Friends.ContainsKey(uid);

    public static FriendInfo? GetFriendInfo(string? uid) =>
        HasUid(uid, "check Friends.GetFriendInfo") ? State.Friends.GetValueOrDefault(uid) : null;

    /// <summary>The record that has taken this one's place, or this one.</summary>
    public static FriendInfo Latest(FriendInfo friend) => State.Friends.GetValueOrDefault(friend.uid ?? "") ?? friend;

    /// <summary>Whom a gift or a letter is from, friend or not.</summary>
    public static FriendInfo GetSender(string? uid)
    {
        if (State.Friends.TryGetValue(uid ?? "", out var friend)) return friend;
        Log.Info("Got gift from unknown friend: " + uid);
        Log.Info("Total friends: " + GetFriendsCount());
        return FriendInfo.GetUnknownUser(uid);
    }

    static bool HasUid([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] string? uid, string wish)
    {
        if (string.IsNullOrEmpty(uid)) Log.Error($"Cannot {wish}, because UID was null");
        return !string.IsNullOrEmpty(uid);
    }

    /// <summary>These are all the friends now.</summary>
    public static void UpdateFriends(List<FriendInfo>? friends)
    {
        friends ??= [];
        var listed = friends.Select(friend => friend?.uid).ToHashSet();
        foreach (string gone in State.Friends.Keys.Where(uid => !listed.Contains(uid)).ToList()) State.Friends.Remove(gone);
        AddFriends(friends);
        GuiBase.UpdateResourceListeners(ResourceType.Gift, "New friends with timers reveived");
        GuiBase.UpdateResourceListeners(ResourceType.Friends, "New friends with timers reveived");
    }

    public static void AddFriends(List<FriendInfo>? friends)
    {
        if (friends == null) Log.Warning("No new friends found, NRE");
        else MapLog.Info("Adding new friends:" + friends.Count);
        foreach (var friend in friends ?? [])
        {
            if (!HasUid(friend?.uid, "Friends.AddFriends")) continue;
            if (State.Friends.TryGetValue(friend.uid, out var old))
            {
                MapLog.Info("Friend already exists!:" + friend.name);
                friend.Merge(old);
            }
            else friend.giftAfterTimer = new RealTimer(friend.giftAfter / 1000f);
            State.Friends[friend.uid] = friend;
        }
        IntegrationCallbacks.OnFriendsReceived?.Invoke();
        InviteEventButton.SyncAll();
    }

    // The server.

    public static GetFriendsRequest? GetGetFriendsRequest() => Server.WrapRequest(new GetFriendsRequest());
    public static void StartFriendsRequest() => Server.SendPostRequest(GetGetFriendsRequest(), static answer => TakeFriends(answer));

    /// <summary>Looks who has come, gone or moved on, where there can be friends at all.</summary>
    public static void Refresh()
    {
        Introduce();
        if (Auth.IsAuthorized() && IsFriendsSupported()) StartFriendsRequest();
    }

    /// <summary>False when the answer is no list; the player then keeps the friends that are known.</summary>
    public static bool TakeFriends(WWWRequest answer)
    {
        if (!WWWRequestEncoder.TryDecodeResponse(answer, GetFriendsResponse.Deserialize, out var response) || response == null)
            return false;
        UpdateFriends(response.friends);
        return true;
    }

    /// <summary>Without a login, and when the server refuses, the callback never runs.</summary>
    public static void GetFriendInfoResponse(FriendInfo friend, Action<FriendInfoResponse?, bool> callback, bool debug)
    {
        if (!Auth.IsAuthorized() || The.paymentService is not { } partner) return;
        Server.SendPostRequest(GetFriendInfoRequest.GetGetFriendInfoRequest(friend.uid, partner.GetPartnerName()), answer =>
        {
            if (!WWWRequestEncoder.TryDecodeResponse(answer, FriendInfoResponse.Deserialize, out var response))
            {
                string failure = "Failed to receive friend info: " + friend.uid;
                Log.Warning(failure);
                if (debug) BigConfirmPopup.ShowPopup(failure);
                return;
            }
            State.HasDetails |= response != null;
            callback(response, debug);
            Log.Info("Received friend info response for friend info: " + friend.uid);
        });
    }

    // Who can be asked now.

    /// <summary>Whether at least one friend can.</summary>
    public static bool CanRequest(GiftType giftType) => State.Friends.Values.Any(friend => friend.CanRequest(giftType));
    public static int GetGiftableFriendsCount() => State.Friends.Values.Count(friend => friend.CanGiftBeReceived());

    /// <summary>Seconds until the first friend can be asked again.</summary>
    public static float GetDelayTillNextRequest(GiftType giftType) =>
        State.Friends.Values.Select(friend => friend.GetRequestTypeTimer(giftType)).DefaultIfEmpty().Min();

    public static OrderedDictionary<string, FriendInfo> GetFriendsCanRequest(GiftType giftType, bool sort)
    {
        var free = State.Friends.Where(friend => friend.Value.CanRequest(giftType));
        return new(sort ? free.OrderBy(friend => friend.Value, new FriendPriorityComparable()) : free);
    }

    // Invitations.

    public static bool CanInvite(string uid) => The.progress?.CanInvite(uid) ?? true;
    public static List<FriendInfo>? GetInvitableFriends() => The.paymentService?.GetInvitableFriends();

    public static int GetInvitableFriendsCount()
    {
        if (GetInvitableFriends() is { } invitable) return invitable.Count;
        Log.Info("No invitable friends found!");
        return 0;
    }

    public static void InviteFriendsSocialNetwork() => InviteFriendsFromList(null);

    /// <param name="friends">Ticked in the network's dialog.</param>
    public static void InviteFriendsFromList(List<FriendInfo>? friends) =>
        The.paymentService?.ShowInviteFriendsNativeUI(friends,
            () => InviteFriendStat.ReportFriendInvited(null, friends?.Count ?? 0, GetFriendsCount()));

    // Keys for the next gate.

    /// <summary>This friend has sent a key.</summary>
    public static void AddFriendKey(string? uid)
    {
        var senders = KeySenders();
        senders.Add(uid);
        Prefs.SetString(PrefsKind.FriendsKeys, senders.ToString());
        Prefs.Save();
    }

    /// <summary>Who has sent one, once for each key.</summary>
    public static List<string> GetFriendsKeys() => [.. KeySenders().Select(uid => uid.AsString).OfType<string>()];

    /// <summary>Those of them who are friends still.</summary>
    public static List<FriendInfo> ListFriendsKeys() =>
        [.. GetFriendsKeys().Select(uid => State.Friends.GetValueOrDefault(uid)).OfType<FriendInfo>()];

    public static void ClearFriendsKeys()
    {
        Prefs.DeleteKey(PrefsKind.FriendsKeys);
        Prefs.Save();
    }

    static JsonArray KeySenders() => JsonArray.Parse(Prefs.GetString(PrefsKind.FriendsKeys, null)) ?? [];

    public static void ShowMaxLevelLeaderboardsPopup()
    {
        if (!Integration.EnabledLeaderboards) Log.Error("Leaderboards disabled/Friends disabled/Login disabled");
        else if (ProgressLogic.GetMaxUnlockedLevelAndCampaign() is { } level) Integration.ShowLeaderboard(level.campaign, level.levelIndex);
        else Log.Error("No max unlocked level found!");
    }
}
