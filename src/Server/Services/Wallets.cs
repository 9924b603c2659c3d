namespace Mirelglow.Backend;

/// <summary>What games report of their wallets, and bonus rubies that wait to be claimed.</summary>
sealed class Wallets
{
    const string Rubies = "RUBIES", Lives = "LIVES", BonusRubies = "BONUS_RUBIES";
    const int MostChangesAtOnce = 10_000;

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
                player INTEGER PRIMARY KEY REFERENCES players ON DELETE CASCADE)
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
    void Book(Call call)
    {
        foreach (var change in call.Body.Items(MostChangesAtOnce))
        {
            string type = change.Text("type");
            if (type == BonusRubies) Claim(call.Player, -(long)change.Number("delta"));
            else if (reported.Contains(type)) Set(call.Player, type, change.Number("balance"));
            if (change.Text("txType") is "PurchaseRubies" or "PurchasePremium")
                db.Run("INSERT OR IGNORE INTO buyers VALUES ($1)", call.Player);
        }
    }

    // For the same reason a claim of more than is left succeeds, and moves only what is left.
    void Claim(long player, long amount)
    {
        long waiting = Balance(player, BonusRubies) ?? 0, claimed = Math.Clamp(amount, 0, waiting);
        Set(player, BonusRubies, waiting - claimed);
        if (Balance(player, Rubies) is { } rubies) Set(player, Rubies, rubies + claimed);
    }

    void CancelSubscription(Call call) =>
        db.Run("DELETE FROM wallets WHERE player = $1 AND type = $2 AND type LIKE '%SUBSCRIPTION%'",
            call.Player, call.Body.Text("subscriptionType"));

    long? Balance(long player, string type) => db.Number("SELECT balance FROM wallets WHERE player = $1 AND type = $2", player, type);

    void Set(long player, string type, long balance) =>
        db.Run("INSERT OR REPLACE INTO wallets VALUES ($1, $2, $3)", player, type, Math.Clamp(balance, 0, int.MaxValue));
}
