namespace Mirelglow.Backend;

/// <summary>A bonus on each day that a player comes; after a missed day the row begins anew.</summary>
sealed class BonusCalendar
{
    sealed record Visit(long Day, int Place);

    readonly Ground ground;
    readonly Inbox inbox;
    readonly List<Bonus> days;

    public BonusCalendar(Ground ground, Inbox inbox)
    {
        (this.ground, this.inbox) = (ground, inbox);
        ground.Db.Define("""
            CREATE TABLE IF NOT EXISTS calendars (player INTEGER PRIMARY KEY REFERENCES players ON DELETE CASCADE, day INTEGER NOT NULL, place INTEGER NOT NULL)
            """);
        days = ground.Catalogue.Section("calendar").Children("day").ConvertAll(Bonus.Read);
        if (days.Count > 0) inbox.Collecting += GrantWhenDue;
    }

    void GrantWhenDue(long player)
    {
        long today = ground.Today;
        var last = ground.Db.First(row => new Visit(row.GetInt64(0), row.GetInt32(1)), "SELECT day, place FROM calendars WHERE player = $1", player);
        if (last?.Day >= today) return;
        int place = last?.Day == today - 1 ? (last.Place + 1) % days.Count : 0;
        ground.Db.Run("INSERT OR REPLACE INTO calendars VALUES ($1, $2, $3)", player, today, place);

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
