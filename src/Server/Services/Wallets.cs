namespace Mirelglow.Backend;

/// <summary>What games report of their wallets, and bonus rubies that wait to be claimed.</summary>
sealed class Wallets
{
    const string Rubies = "RUBIES", Lives = "LIVES", BonusRubies = "BONUS_RUBIES";
    const int MostChangesAtOnce = 10_000, ClaimsKnown = 100;

    static readonly string[] reported =
    [
        Rubies, Lives, "PREMIUM_ACCOUNT", "PREMIUM_ACCOUNT_SUBSCRIPTION", "NO_ADS", "UNLIMITED_LIVES",
        "VIP_SUBSCRIPTION_WEEKLY", "VIP_SUBSCRIPTION_MONTHLY",
    ];

    readonly Database db;

    public Wallets(Ground ground, Accounts accounts)
    {
        db = ground.Db;
        db.Define("""
            CREATE TABLE IF NOT EXISTS wallets (
                player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
                type TEXT NOT NULL,
                balance INTEGER NOT NULL,
                PRIMARY KEY (player, type)) WITHOUT ROWID;
            CREATE TABLE IF NOT EXISTS buyers (
                player INTEGER PRIMARY KEY REFERENCES players ON DELETE CASCADE);
            CREATE TABLE IF NOT EXISTS bonus_claims (
                id INTEGER PRIMARY KEY,
                player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
                claim TEXT NOT NULL,
                amount INTEGER NOT NULL,
                UNIQUE (player, claim))
            """);
        ground.Routes.Change("wealth", Book);
        ground.Routes.Read("wealth/info", Tell);
        ground.Routes.Change("wealth/cancelSubscription", CancelSubscription);
        accounts.LoggingIn += (login, answer) =>
            answer["hasPurchased"] = db.Number("SELECT player FROM buyers WHERE player = $1", login.Player) != null;
    }

    public long LivesOf(long player) => Balance(player, Lives) ?? 0;

    public void AddBonusRubies(long player, int amount) => Set(player, BonusRubies, (Balance(player, BonusRubies) ?? 0) + amount);

    Reply Tell(Call call) =>
        db.All(row =>
            new JsonObject { ["_t"] = "W", ["type"] = row.GetString(0), ["balance"] = row.GetInt64(1), ["secondsTillNext"] = 0 },
            "SELECT type, balance FROM wallets WHERE player = $1", call.Player).ToJsonArray();

    // By the balance after each change, not by the difference: a game that heard no answer may report the same changes again
    // when we no longer remember its request.
    Reply Book(Call call)
    {
        long? claimed = null;
        foreach (var change in call.Body.Items(MostChangesAtOnce))
        {
            string type = change.Text("type");
            if (type == BonusRubies && change.Text("claim") is { Length: > 0 } claim)
                claimed = (claimed ?? 0) + ClaimOnce(call.Player, claim, -(long)change.Number("delta"));
            else if (type == BonusRubies) Claim(call.Player, -(long)change.Number("delta"));
            else if (reported.Contains(type)) Set(call.Player, type, change.Number("balance"));
            if (change.Text("txType") is "PurchaseRubies" or "PurchasePremium")
                db.Run("INSERT OR IGNORE INTO buyers VALUES ($1)", call.Player);
        }
        return claimed == null ? Reply.Nothing : new JsonObject { ["claimed"] = claimed };
    }

    /// <summary>
    /// Answers how many rubies the game gets: another device may have claimed them before, and a claim that comes again is the same.
    /// </summary>
    long ClaimOnce(long player, string claim, long amount)
    {
        if (db.Number("SELECT amount FROM bonus_claims WHERE player = $1 AND claim = $2", player, claim) is { } known) return known;
        long claimed = Claim(player, amount);
        db.Run("INSERT INTO bonus_claims (player, claim, amount) VALUES ($1, $2, $3)", player, claim, claimed);
        db.Run("DELETE FROM bonus_claims WHERE id IN (SELECT id FROM bonus_claims WHERE player = $1 ORDER BY id DESC LIMIT -1 OFFSET $2)",
            player, ClaimsKnown);
        return claimed;
    }

    // Games of earlier versions don't name their claims. One that comes again succeeds, and moves only what is left.
    long Claim(long player, long amount)
    {
        long waiting = Balance(player, BonusRubies) ?? 0, claimed = Math.Clamp(amount, 0, waiting);
        Set(player, BonusRubies, waiting - claimed);
        if (Balance(player, Rubies) is { } rubies) Set(player, Rubies, rubies + claimed);
        return claimed;
    }

    void CancelSubscription(Call call) =>
        db.Run("DELETE FROM wallets WHERE player = $1 AND type = $2 AND type LIKE '%SUBSCRIPTION%'",
            call.Player, call.Body.Text("subscriptionType"));

    long? Balance(long player, string type) => db.Number("SELECT balance FROM wallets WHERE player = $1 AND type = $2", player, type);

    void Set(long player, string type, long balance) =>
        db.Run("INSERT OR REPLACE INTO wallets VALUES ($1, $2, $3)", player, type, Math.Clamp(balance, 0, int.MaxValue));
}
