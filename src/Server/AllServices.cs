namespace Mirelglow.Backend;

/// <summary>Everything that the server does. A new service is a file in Services and a line here.</summary>
sealed class AllServices
{
    public AllServices(Ground ground)
    {
        Accounts = new Accounts(ground);
        Repeats = new Repeats(ground.Db);
        Inbox = new Inbox(ground, Accounts);
        Wallets = new Wallets(ground, Accounts);
        var saves = new CloudSaves(ground);
        var scores = new Scores(ground, saves);
        var neighbours = new Neighbours(ground, Inbox, scores, saves);
        var friends = new Friends(ground, Accounts, scores, Wallets, neighbours);
        _ = new Gifts(ground, friends, neighbours, Inbox);
        _ = new PromoCodes(ground, Inbox);
        _ = new BonusCalendar(ground, Inbox);
        _ = new DailyQuests(ground, scores, saves);
        _ = new LiveEvents(ground);
        _ = new Prices(ground);
        _ = new HouseAds(ground);
        _ = new LevelPatches(ground);
        _ = new PlayerLevels(ground, Accounts);
        _ = new RemoteConfiguration(ground);
        _ = new Statistics(ground, Accounts);
        Lobbies = new Lobbies(ground);

        // Games learn of everything through their pings, so nothing is pushed to them.
        ground.Routes.Read("gcm/registerv3", _ => new Reply("true"));
        foreach (string path in acknowledged) ground.Routes.Read(path, _ => Reply.Nothing);
    }

    // Games may send these; nothing here depends on them.
    static readonly string[] acknowledged =
    [
        "game/lvlStarted", "game/lvlFailed", "game/getStars", "task/updateStatus", "gcm/unregister",
        "integration/isFriendsOnline", "integration/isFriendsRegistered", "integration/referral",
    ];

    public Accounts Accounts { get; }
    public Repeats Repeats { get; }
    public Inbox Inbox { get; }
    public Wallets Wallets { get; }
    public Lobbies Lobbies { get; }
}
