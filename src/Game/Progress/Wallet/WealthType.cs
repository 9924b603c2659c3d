namespace Mirelglow;

/// <summary>What the wallet holds: counts, and enchants that may run out. Stored by name.</summary>
public enum WealthType
{
    RUBIES = 1,
    PREMIUM_ACCOUNT = 2,
    PREMIUM_ACCOUNT_SUBSCRIPTION = 3,
    LIVES = 4,
    /// <summary>Granted by the server and kept only there, until the game claims them.</summary>
    BONUS_RUBIES = 5,
    NO_ADS = 6,
    UNLIMITED_LIVES = 7,
    VIP_SUBSCRIPTION_WEEKLY = 8,
    VIP_SUBSCRIPTION_MONTHLY = 9,
    NONE = 10,
}
