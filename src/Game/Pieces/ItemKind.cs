namespace Mirelglow;

/// <summary>
/// Everything that can stand on the board, and a few things that only goals or scrolling name. Levels and saves name the members.
/// </summary>
public enum ItemKind
{
    None = 0,
    Normal = 1,
    /// <summary>In a level: a line candy of either direction.</summary>
    LineCandy = 2,
    Mega = 3,
    /// <summary>Two by two squares.</summary>
    Cake = 4,
    Wrapped = 5,
    Joker = 6,
    Harvest = 7,
    LineHorizontal = 8,
    LineVertical = 9,
    BonusTime = 10,
    BonusTurn = 11,
    BonusBooster = 12,
    /// <summary>Never matches.</summary>
    Dummy = 13,
    /// <summary>A goal, never a piece.</summary>
    Score = 14,
    /// <summary>A layer under a candy.</summary>
    Jelly = 15,
    Chocolate = 16,
    MovingJelly = 17,
    Creme1 = 18,
    Creme2 = 19,
    Creme3 = 20,
    Creme4 = 21,
    NormalWithChangeling = 22,
    Bomb = 23,
    BombDefused = 24,
    ChocolateGenerator = 25,
    /// <summary>A goal that any candy with a changeling fits.</summary>
    AnyChangeling = 26,
    Gold = 27,
    Negative = 28,
    /// <summary>What a scrolling board may follow: any piece that is there.</summary>
    NonEmpty_OnlyFollow = 29,
    Special_OnlyFollow = 30,
    Water_OnlyFollow = 31,
    WaterSource = 32,
    LastRow_OnlyFollow = 33,
    HarvestWater = 34,
    FlowerDry = 35,
    FlowerFlooded = 36,
    Tornado = 37,
    WrappedBomb = 38,
    LineBombVertical = 39,
    LineBombHorizontal = 40,
    WrappedBigBomb = 41,
}
