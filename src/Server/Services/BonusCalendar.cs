namespace Mirelglow.Backend;

/// <summary>
/// A bonus on each date that a player comes; after a missed one the row begins anew. Built into a game, the server has the player's own
/// clock. So each date pays once and goes on from the one before it, whatever the clock has shown between, and going back pays nothing.
/// </summary>
sealed class BonusCalendar
{
    const int DatesKept = 100;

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
                place INTEGER NOT NULL,
                UNIQUE (player, day))
            """);
        TakeOver(ground.Db);
        days = ground.Catalogue.Section("calendar").Children("day").ConvertAll(Bonus.ReadOneOrPack);
        if (days.Count > 0 && ground.Options.GivesDailyBonus) inbox.Collecting += GrantWhenDue;
    }

    /// <summary>Earlier versions knew only the latest date's place.</summary>
    static void TakeOver(Database db)
    {
        if (db.Number("SELECT count(*) FROM pragma_table_info('calendar_dates') WHERE name = 'place'") > 0) return;
        db.Define("""
            ALTER TABLE calendar_dates ADD COLUMN place INTEGER NOT NULL DEFAULT 0;
            UPDATE calendar_dates SET place = calendars.place FROM calendars
                WHERE calendars.player = calendar_dates.player AND calendars.day = calendar_dates.day
            """);
    }

    void GrantWhenDue(long player)
    {
        long today = ground.Date / Ground.Day;
        long? last = ground.Db.Number("SELECT day FROM calendars WHERE player = $1", player);
        if (last == today) return;
        long before = ground.Db.Number("SELECT place FROM calendar_dates WHERE player = $1 AND day = $2", player, today - 1) ?? -1;
        bool isBack = today < last;
        int place = (int)(isBack ? before : (before + 1) % days.Count);
        ground.Db.Run("INSERT OR REPLACE INTO calendars VALUES ($1, $2, $3)", player, today, place);
        if (NoteDate(player, today, place) && !isBack) Grant(player, place);
    }

    /// <summary>False when the player has been here on that date before.</summary>
    bool NoteDate(long player, long day, int place)
    {
        ground.Db.Run("""
            DELETE FROM calendar_dates WHERE rowid IN
                (SELECT rowid FROM calendar_dates WHERE player = $1 ORDER BY rowid DESC LIMIT -1 OFFSET $2)
            """, player, DatesKept);
        return ground.Db.Run("INSERT OR IGNORE INTO calendar_dates VALUES ($1, $2, $3)", player, day, place) > 0;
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
