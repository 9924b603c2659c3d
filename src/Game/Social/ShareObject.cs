/*
 * Describes one post: its kind, its picture's address and the values for its texts. These are set
 * at construction, while title, message and level numbers can be filled in later.
 */
namespace Mirelglow;

public enum ShareActionTypes
{
    BonusDaily = 0,
    BonusReferral = 1,
    BonusPerDay = 2,
    BonusOneTime = 3,
    BonusVip = 4,
    CollectArtifact = 5,
    UnlockMonster = 6,
    UnlockSpell = 7,
    UnlockBuilding = 8,
    UpgradeMonster = 9,
    UpgradeSpell = 10,
    UpgradeBuilding = 11,
    BuyItem = 12,
    BuyVip = 13,
    LevelUp = 14,
    Win = 15,
    BuyNoAds = 16,
}

/// <summary>A post for a social network.</summary>
public sealed class ShareObject(ShareActionTypes type, string imageUrl, OrderedDictionary<string, string> arr)
{
    public readonly ShareActionTypes type = type;
    public readonly string imageUrl = imageUrl;
    /// <summary>What fills the places in its texts.</summary>
    public readonly OrderedDictionary<string, string> arr = arr;
    public string? title, message;
    public int CurrentLevelIndex, CurrentLevelTotalIndex;

    /// <summary>
    /// Each pair ends in a comma, the last one too: day = 3 gives " day 3,".
    /// </summary>
    public override string ToString() => $" imageUrl:{imageUrl} type:{type} arr:{string.Concat(arr.Select(pair => $" {pair.Key} {pair.Value},"))}";
}
