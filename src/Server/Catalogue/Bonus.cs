namespace Mirelglow.Backend;

/// <summary>A reward that the server hands out.</summary>
/// <param name="Type">As games name their kinds of reward, such as RUBIES.</param>
/// <param name="Amount">Hours for unlimited lives.</param>
/// <param name="Name">Which booster or item, or the list of a pack.</param>
public sealed record Bonus(string Type, int Amount, string Name = "")
{
    const char EndOfMember = '№';

    internal static Bonus Read(Entry entry)
    {
        string type = entry.OneOf("type", "RUBIES", "GOLD", "LIFE", "STARS", "UNLIMITED_LIVES", "NOADS", "BOOSTER", "ITEM");
        string name = type switch
        {
            "BOOSTER" => entry.OneOf("name", GameNames.Boosters),
            "ITEM" => entry.OneOf("name", GameNames.Items),
            _ => "",
        };
        return new Bonus(type, entry.Number("amount", least: 1, absent: 1), name);
    }

    /// <summary>An element that is one reward, or that holds several as a pack.</summary>
    internal static Bonus ReadOneOrPack(Entry entry) => entry.Children("reward") is { Count: > 0 } members
        ? new Bonus("REWARDSPACK", 1, string.Concat(members.Select(member => Read(member).ToGoods().ToJsonString() + EndOfMember)))
        : Read(entry);

    /// <summary>As games write a reward that is part of something else.</summary>
    internal JsonObject ToGoods()
    {
        var goods = new JsonObject { ["rewardType"] = Type, ["amount"] = Amount };
        if (Name != "") goods[Type == "BOOSTER" ? "boosterType" : "artifactKind"] = Name;
        return goods;
    }

    internal JsonObject ToJson(string bonusType = "ONE_TIME") => new()
    {
        ["_t"] = "BonusResponse", ["bonusType"] = bonusType, ["rewardType"] = Type,
        ["completed"] = true, ["amount"] = Amount, ["name"] = Name,
    };
}
