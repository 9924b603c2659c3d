namespace Mirelglow;

/// <summary>Kinds of reward, stored by name.</summary>
public enum RewardType
{
    RUBIES = 0,
    GOLD = 1,
    ITEM = 2,
    LIFE = 3,
    STARS = 4,
    UNLIMITED_LIVES = 5,
    BOOSTER = 6,
    NOADS = 7,
    DISCOUNT = 8,
    REWARDSPACK = 9,
    COLLECTABLE = 10,
}
