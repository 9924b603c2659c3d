namespace Mirelglow;

/// <summary>What a counter on the screen shows.</summary>
public enum ResourceType
{
    Ruby = 0,
    Life = 1,
    PremiumAccount = 2,
    Gift = 3,
    Star = 4,
    Gold = 5,
    Friends = 6,
    Campaigns = 7,
    Mail = 8,
    Booster = 9,
    Artifact = 10,
    NoAds = 11,
}
