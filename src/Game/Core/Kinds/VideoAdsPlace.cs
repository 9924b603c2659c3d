namespace Mirelglow;

/// <summary>Where the game can show an advertisement. Configurations and preference keys name the members.</summary>
public enum VideoAdsPlace
{
    None = 0,
    BeforeLose = 1,
    WorldMapAndShop = 2,
    LoseLevelAuto = 3,
    WinLevelAuto = 4,
    ScheduledGift = 5,
    LoadingScreen = 6,
    DoubleReward = 7,
    SkipLevel = 8,
    LoseLevelButton = 9,
    GiftBox = 10,
    GiftBoxAds = 11,
    AfterLoseLevelAuto = 12,
    AfterWinLevelAuto = 13,
    AutoGiftBox = 14,
}
