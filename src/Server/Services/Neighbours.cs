namespace Mirelglow.Backend;

/// <summary>
/// One of the folk whom the server plays. They stand where the player's own progress puts them, so nothing of that is stored.
/// </summary>
/// <param name="Lead">Levels ahead of the player right after a leap; negative for those behind.</param>
/// <param name="Stride">They rest for so many of the player's wins, and then leap as far.</param>
/// <param name="Skill">Their usual score: 0 at a level's first star, 100 at its third.</param>
sealed record Neighbour(int Number, string Id, string Name, string LastName, string Gender, int Lead, int Stride, int Skill)
{
    /// <summary>Games know neighbours by it; no player's id has a dash.</summary>
    public string Uid => "neighbour-" + Id;

    public Profile Profile => new(Player: 0, Uid, Name, Photo: "", Gender, IsOnline: false, LastName);
}

/// <summary>
/// Friends that everybody has. They keep near the player on the map, grant every wish after a moment, and now and then send a life.
/// </summary>
sealed class Neighbours
{
    const int Luck = 18, ScoreStep = 20;
    // Games ping three times a minute, so all answers to one request come together or nearly so.
    const long AnswerAfter = 30_000, AnswersApart = 1500;
    const long FirstLifeAfter = 5 * Ground.Minute;

    sealed record Promise(string Neighbour, string Kind, string Data);

    readonly Ground ground;
    readonly Database db;
    readonly Inbox inbox;
    readonly Scores scores;
    readonly CloudSaves saves;
    readonly List<GameLevel> road = [];
    readonly long pause, lifeEvery;
    readonly int livesFromLevel;

    public Neighbours(Ground ground, Inbox inbox, Scores scores, CloudSaves saves)
    {
        this.ground = ground;
        db = ground.Db;
        this.inbox = inbox;
        this.scores = scores;
        this.saves = saves;
        // The last gift of each kind that a player has sent to a neighbour. A request is due to be answered until it was.
        // And when the next life comes that nobody has asked for.
        db.Define("""
            CREATE TABLE IF NOT EXISTS neighbour_gifts (
                player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
                neighbour TEXT NOT NULL,
                kind TEXT NOT NULL,
                sent INTEGER NOT NULL,
                due INTEGER,
                data TEXT NOT NULL,
                PRIMARY KEY (player, neighbour, kind)) WITHOUT ROWID;
            CREATE TABLE IF NOT EXISTS neighbour_lives (
                player INTEGER PRIMARY KEY REFERENCES players ON DELETE CASCADE,
                due INTEGER NOT NULL)
            """);
        var section = ground.Catalogue.Section("neighbours");
        pause = section.Number("hoursBetween", least: 1, absent: 12) * Ground.Hour;
        lifeEvery = section.Number("lifeEveryHours", least: 1, absent: 8) * Ground.Hour;
        livesFromLevel = section.Number("livesFromLevelsWon", least: 0, absent: 0);
        foreach (var entry in section.Children("neighbour"))
        {
            var neighbour = new Neighbour(All.Count, entry.Text("id"), entry.Text("name"), entry.Text("lastName", absent: ""),
                entry.OneOf("gender", "Male", "Female"),
                entry.Number("lead", least: -100, most: 100), entry.Number("stride", least: 1, most: 100),
                entry.Number("skill", least: 0, most: 200));
            if (Find(neighbour.Uid) != null) entry.Fault("an earlier neighbour has the same id");
            All.Add(neighbour);
        }
        foreach (var entry in section.Children("campaign")) ReadCampaign(entry);
        if (road.Count == 0) road.AddRange(GameNames.Levels);
        if (All.Count > 0) inbox.Collecting += PostWhatIsDue;
    }

    public List<Neighbour> All { get; } = [];

    public Neighbour? Find(string uid) => All.Find(neighbour => neighbour.Uid == uid);

    void ReadCampaign(Entry entry)
    {
        string campaign = entry.OneOf("name", GameNames.Campaigns);
        foreach (var (before, marks) in entry.Content.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Index())
        {
            if (marks.Split('-') is [var low, var high] && int.TryParse(low, out int first)
                && int.TryParse(high, out int third) && first > 0 && third >= first)
                road.Add(new GameLevel(campaign, before + 1, first, third));
            else entry.Fault($"'{marks}' is not the scores of a first and a third star, like 400-1100");
        }
    }

    // Where they stand, and what they have scored.

    public int LevelsWon(long player, Neighbour neighbour)
    {
        // Levels won without a connection are only in the save.
        int won = Math.Max((int)scores.LevelsWon(player), saves.LevelsWon(player));
        return Math.Clamp(won - won % neighbour.Stride + neighbour.Lead, 0, road.Count);
    }

    public int? Score(long player, Neighbour neighbour, string campaign, int index)
    {
        int place = road.FindIndex(level => level.Campaign == campaign && level.Index == index);
        return place >= 0 && place < LevelsWon(player, neighbour) ? Score(neighbour, place) : null;
    }

    /// <summary>In the form of a player's.</summary>
    public JsonObject ScoresToJson(long player, Neighbour neighbour) =>
        Scores.ToJson(road.Take(LevelsWon(player, neighbour))
            .Select((level, place) => new Scores.Best(level.Campaign, level.Index, Score(neighbour, place))));

    // A little luck, the same for every player on every day.
    int Score(Neighbour neighbour, int place)
    {
        var level = road[place];
        uint mixed = unchecked((uint)(place * 31 + neighbour.Number * 17 + 1) * 2654435761);
        int share = Math.Max(0, neighbour.Skill + (int)((mixed >> 16) % (2 * Luck + 1)) - Luck);
        return level.FirstStar + (int)((long)(level.ThirdStar - level.FirstStar) * share / 100 / ScoreStep * ScoreStep);
    }

    // Gifts.

    /// <summary>By kind: from when on the player may send it again.</summary>
    public JsonObject Timers(long player, Neighbour neighbour) => Gifts.Timers(pause,
        db.All(Gifts.ReadSent, "SELECT kind, sent FROM neighbour_gifts WHERE player = $1 AND neighbour = $2", player, neighbour.Id));

    /// <summary>False when it is too early for another.</summary>
    public bool Receive(long player, Neighbour neighbour, GiftKind kind, string data)
    {
        long? last = db.Number("SELECT sent FROM neighbour_gifts WHERE player = $1 AND neighbour = $2 AND kind = $3",
            player, neighbour.Id, kind.ToString());
        if (!ground.IsOver(last, pause)) return false;
        // One helper finishes a building; the others' letters would be empty.
        bool isTakenCareOf = kind == GiftKind.ITEM_REQUEST
            && db.Number("SELECT due FROM neighbour_gifts WHERE player = $1 AND kind = $2 AND data = $3 AND due IS NOT NULL",
                player, kind.ToString(), data) != null;
        long? due = Gifts.WishOf(kind) == null || isTakenCareOf ? null : ground.Now + AnswerAfter + AnswersApart * neighbour.Number;
        db.Run("INSERT OR REPLACE INTO neighbour_gifts VALUES ($1, $2, $3, $4, $5, $6)", player,
            neighbour.Id, kind.ToString(), ground.Now, due, data);
        return true;
    }

    void PostWhatIsDue(long player)
    {
        var promises = db.All(row => new Promise(row.GetString(0), row.GetString(1), row.GetString(2)),
            """
            UPDATE neighbour_gifts SET due = NULL WHERE player = $1 AND due IS NOT NULL AND due <= $2
                RETURNING neighbour, kind, data
            """, player, ground.Now);
        foreach (var promise in promises)
            if (All.Find(neighbour => neighbour.Id == promise.Neighbour) is { } giver
                && Gifts.WishOf(Enum.Parse<GiftKind>(promise.Kind)) is { } wish)
                inbox.PostGift(player, wish, giver.Profile, promise.Data);

        // A player who was away for a week finds one life, not a heap.
        long? next = db.Number("SELECT due FROM neighbour_lives WHERE player = $1", player);
        if (!ground.IsOver(next - lifeEvery, lifeEvery) || scores.LevelsWon(player) < livesFromLevel) return;
        db.Run("INSERT OR REPLACE INTO neighbour_lives VALUES ($1, $2)", player, ground.Now + (next == null ? FirstLifeAfter : lifeEvery));
        if (next != null) inbox.PostGift(player, GiftKind.LIFE, All[(int)((ground.Now / lifeEvery + player) % All.Count)].Profile);
    }
}
