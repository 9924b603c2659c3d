/*
 * Supplies friends, scores and campaign data for screens that are tried without real players.
 * Single friends are drawn from the fixed lists here through AnyOf and Between of GuiTestUtils,
 * and a list then overwrites its first entry with the constants, so one friend is the same in each
 * run. The sync string and the posted friend carry that same uid, which ties them to this entry.
 */
using static Mirelglow.GuiTestUtils;

namespace Mirelglow;

/// <summary>Made-up friends. The first of each list is always the same one.</summary>
public static class FriendsTest
{
    const string Uid = "5eed0f7a11ce0c0ffee0ba5e0dec0de0facade01", Name = "Wilka", LastName = "Fernly",
        Photo = "https://photos.example/wilka.png";
    /// <summary>As her network writes them.</summary>
    const string SyncedName = "Вилка", SyncedLastName = "Фернли";
    const int FriendsInList = 8, Photos = 9;

    /// <summary>
    /// Ada and Bram stand here twice, so each comes in 2 of 15 draws and any other name in 1 of 15.
    /// </summary>
    static readonly string[] names =
        ["Ada", "Bram", "Cleo", "Dorin", "Edda", "Falk", "Gita", "Hanno", "Ilse", "Joss", "Kaja", "Lumi", "Ada", "Bram", "Miro"];

    static readonly string[] lastNames =
    [
        "Alderby", "Brookmoor", "Cressway", "Dewhurst", "Eelpond", "Fenwhistle", "Gorsedale",
        "Heronby", "Irisford", "Juniper", "Kingcup", "Lilypad",
        "Mossop", "Newtby", "Osier",
    ];

    public static string GenerateRandomName() => AnyOf(names);
    public static string GenerateRandomLastName() => AnyOf(lastNames);
    public static string GenerateRandomPhoto() => $"https://photos.example/{Between(1, Photos)}.png";
    /// <summary>
    /// Hashes one of 1000 numbers. Equal numbers give equal ids, so two friends of a list can share
    /// one, and code that keys by uid has to drop duplicates first.
    /// </summary>
    public static string GenerateRandomUID() => Encryption.Sha1ToBase64($"{Between(0, 999)}");

    /// <summary>Has won five levels, and can be sent nothing for a few seconds.</summary>
    public static FriendInfo GetRandomFriendInfo()
    {
        var details = new FriendInfoResponse
        {
            name = GenerateRandomName(), lastName = GenerateRandomLastName(), livesAmount = 4, online = true, rating = 1344,
        };
        for (int level = 1; level <= 5; level++) details.AddScore(Campaign.FirstCampaign, level, level * 100);
        // The names are read back from details, not drawn again, so that the friend and its
        // response agree.
        return new FriendInfo
        {
            uid = GenerateRandomUID(),
            name = details.name,
            lastName = details.lastName,
            photo = GenerateRandomPhoto(),
            online = true,
            giftTimers = new() { [GiftType.GIFT] = new(5), [GiftType.LIFE] = new(6), [GiftType.UNLOCK] = new(7) },
            giftAfter = 4,
            giftAfterTimer = new RealTimer(4),
            friendInfoResponse = details,
        };
    }

    public static List<FriendInfo> GetRandomFriendInfos()
    {
        // Filled at once: a lazy query would draw new friends at each reading and lose the changes
        // made to the first.
        List<FriendInfo> friends = [.. Enumerable.Range(0, FriendsInList).Select(_ => GetRandomFriendInfo())];
        var first = friends[0];
        first.uid = Uid;
        first.name = Name;
        first.lastName = LastName;
        first.photo = Photo;
        return friends;
    }

    /// <summary>By their ids. The server is told of the first one.</summary>
    public static Dictionary<string, FriendInfo> GetRandomFriendInfosDictionary()
    {
        // ToDictionary throws on a repeated key, so later duplicates are dropped and fewer than
        // eight friends may remain. The fixed friend comes first in the list and therefore stays.
        var friends = GetRandomFriendInfos().DistinctBy(friend => friend.uid).ToDictionary(friend => friend.uid!);
        SyncTestFriends();
        return friends;
    }

    /// <summary>Some of its scores are below zero, as a faulty server might send them.</summary>
    public static CampaignInfo GetRandomGampaignInfo() =>
        new() { lastLevel = 7, levelScores = Enumerable.Range(1, 7).ToDictionary(level => level, _ => Between(-100, 199)) };

    public static Dictionary<Campaign, CampaignInfo> GetRandomCampaignsInfo() =>
        Enum.GetValues<Campaign>().ToDictionary(campaign => campaign, _ => GetRandomGampaignInfo());

    public static LevelsStatus GetRandomCampaignsStatus() => new() { levels = GetRandomCampaignsInfo() };

    /// <summary>
    /// The suffix tells on screen whether a text came from the response or from the friend. A null
    /// name leaves the suffix alone.
    /// </summary>
    public static FriendInfoResponse GetRandomFriendInfoResponse(FriendInfo friend) => new()
    {
        name = friend.name + " - R",
        lastName = friend.lastName + " - R",
        online = true,
        livesAmount = Between(0, 4),
        rating = Between(0, 1999),
        campaigns = GetRandomCampaignsStatus(),
    };

    /// <summary>As a network hands its list of friends to the game.</summary>
    public static string GetSyncFriendsString() =>
        $$"""[{"uid":"{{Uid}}","name":"{{SyncedName}}","photo":"{{Photo}}","lastName":"{{SyncedLastName}}"}]""";

    public static void SyncTestFriends() => AbstractPaymentService.PostFriends([new SyncFriend(Uid, SyncedName, Photo, "")]);
}
