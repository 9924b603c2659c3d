namespace Mirelglow.Backend;

/// <summary>
/// A bonus on each day that a player comes; after a missed day the row begins anew. Built into a game, the server has the player's
/// own clock: so no date pays twice, and a clock that goes back pays nothing that day and goes on the next.
/// </summary>
sealed class BonusCalendar
{
    const int DatesKept = 100;

    sealed record Visit(long Day, int Place);

    readonly Ground ground;
    readonly Inbox inbox;
    readonly List<Bonus> days;

    public BonusCalendar(Ground ground, Inbox inbox)
    {
        (this.ground, this.inbox) = (ground, inbox);
        ground.Db.Define("""
            CREATE TABLE IF NOT EXISTS calendars (
                player INTEGER PRIMARY KEY REFERENCES players ON DELETE CASCADE,
                day INTEGER NOT NULL,
                place INTEGER NOT NULL);
            CREATE TABLE IF NOT EXISTS calendar_dates (
                player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
                day INTEGER NOT NULL,
                UNIQUE (player, day))
            """);
        days = ground.Catalogue.Section("calendar").Children("day").ConvertAll(Bonus.ReadOneOrPack);
        if (days.Count > 0 && ground.Options.GivesDailyBonus) inbox.Collecting += GrantWhenDue;
    }

    void GrantWhenDue(long player)
    {
        long today = ground.Today;
        var last = ground.Db.First(row => new Visit(row.GetInt64(0), row.GetInt32(1)),
            "SELECT day, place FROM calendars WHERE player = $1", player);
        if (last?.Day == today) return;
        bool isDue = NoteDate(player, today) && !(today < last?.Day);
        int place = !isDue ? last?.Place ?? 0 : last?.Day == today - 1 ? (last.Place + 1) % days.Count : 0;
        ground.Db.Run("INSERT OR REPLACE INTO calendars VALUES ($1, $2, $3)", player, today, place);
        if (isDue) Grant(player, place);
    }

    /// <summary>False when the player has been here on that date before.</summary>
    bool NoteDate(long player, long day)
    {
        ground.Db.Run("""
            DELETE FROM calendar_dates WHERE rowid IN
                (SELECT rowid FROM calendar_dates WHERE player = $1 ORDER BY rowid DESC LIMIT -1 OFFSET $2)
            """, player, DatesKept);
        return ground.Db.Run("INSERT OR IGNORE INTO calendar_dates VALUES ($1, $2)", player, day) > 0;
    }

    void Grant(long player, int place)
    {
        var bonus = days[place].ToJson("PER_DAY_CHAINED");
        bonus["day"] = place;
        bonus["config"] = new JsonObject
        {
            ["_t"] = "DailyBonusConfig",
            ["amount"] = days.Select(day => (JsonNode)day.Amount).ToJsonArray(),
            ["rewardType"] = days.Select(day => (JsonNode)day.Type).ToJsonArray(),
            ["name"] = days.Select(day => (JsonNode)day.Name).ToJsonArray(),
        };
        inbox.PostBonus(player, bonus);
    }
}
