namespace Mirelglow.Backend;

/// <summary>A reward that the server hands out.</summary>
/// <param name="Type">As games name their kinds of reward, such as RUBIES.</param>
/// <param name="Amount">Hours for unlimited lives.</param>
/// <param name="Name">Which booster or item.</param>
public sealed record Bonus(string Type, int Amount, string Name = "")
{
    internal static Bonus Read(Entry entry)
    {
        string type = entry.OneOf("type", "RUBIES", "GOLD", "LIFE", "STARS", "UNLIMITED_LIVES", "NOADS", "BOOSTER", "ITEM");
        return new Bonus(type, entry.Number("amount", least: 1, absent: 1), type is "BOOSTER" or "ITEM" ? entry.Text("name") : "");
    }

    internal JsonObject ToJson(string bonusType = "ONE_TIME") => new()
    {
        ["_t"] = "BonusResponse", ["bonusType"] = bonusType, ["rewardType"] = Type, ["completed"] = true, ["amount"] = Amount, ["name"] = Name,
    };
}
