namespace Mirelglow;

/// <summary>What the shop opens on.</summary>
public enum ShopFocusType
{
    None = 0,
    Ruby = 1,
    Life = 2,
    PremiumAccount = 3,
    PremiumAccountSell = 4,
    Star = 5,
    Gold = 6,
    RemoveAds = 7,
    Spells = 8,
    Custom1 = 9,
}
