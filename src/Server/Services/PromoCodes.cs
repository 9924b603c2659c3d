/*
 * Builds a dictionary of codes from the catalogue at construction, then redeems them on request,
 * posting the rewards to the inbox. Both steps pass texts through AsStored, so that the check for
 * duplicates, the lookup and the stored rows agree.
 */
namespace Mirelglow.Backend;

/// <summary>Codes that each player can redeem once. The rewards arrive with the next ping.</summary>
sealed class PromoCodes
{
    sealed record Code(Period Period, List<Bonus> Rewards);

    readonly Ground ground;
    readonly Inbox inbox;
    readonly Dictionary<string, Code> codes = [];

    public PromoCodes(Ground ground, Inbox inbox)
    {
        (this.ground, this.inbox) = (ground, inbox);
        ground.Db.Define("""
            CREATE TABLE IF NOT EXISTS redeemed_codes (
                player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
                code TEXT NOT NULL,
                PRIMARY KEY (player, code)) WITHOUT ROWID
            """);
        foreach (var entry in ground.Catalogue.Section("promoCodes").Children("code"))
        {
            var code = new Code(Period.Read(entry), entry.Children("reward").ConvertAll(Bonus.Read));
            if (code.Rewards.Count == 0) entry.Fault("has no <reward>");
            if (!codes.TryAdd(AsStored(entry.Text("text")), code)) entry.Fault("an earlier code has the same text");
        }
        ground.Routes.Change("integration/promocode", Redeem);
    }

    void Redeem(Call call)
    {
        string text = AsStored(call.Body.Text("promocode"));
        // Outside its period a code is refused like an unknown one, before a row is written, so
        // the player can still redeem it once the period comes.
        if (!codes.TryGetValue(text, out var code) || !code.Period.Contains(ground.Date)) throw new Refusal("PromoCodeUnknown");
        // The primary key admits each pair once: a repeat inserts 0 rows and is refused before any
        // reward is posted.
        if (ground.Db.Run("INSERT OR IGNORE INTO redeemed_codes VALUES ($1, $2)", call.Player, text) == 0)
            throw new Refusal("PromoCodeUsed");
        foreach (var reward in code.Rewards) inbox.PostBonus(call.Player, reward.ToJson());
    }

    /// <summary>
    /// Both " spring5 " and "Spring5" become "SPRING5". Rows in redeemed_codes hold this form, so
    /// another rule here would let players redeem some codes again.
    /// </summary>
    static string AsStored(string text) => text.Trim().ToUpperInvariant();
}
