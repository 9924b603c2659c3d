namespace Mirelglow;

/// <summary>
/// The player's wallet: rubies, lives, and enchants such as unlimited lives. The device's record is the truth; the game
/// server only hears of each change.
/// </summary>
public static partial class Wealth
{
    public static int Get(WealthType resourceType) => throw new NotImplementedException();
    public static bool Fits(WealthType resourceType, int value) => throw new NotImplementedException();
    public static bool HasEnchant(WealthType itemType) => throw new NotImplementedException();
    public static DateTime? GetEnchantExpiration(WealthType itemType) => throw new NotImplementedException();
    public static bool IsPremiumAccount() => throw new NotImplementedException();
    public static bool HasUnlimitedLives() => throw new NotImplementedException();
    public static bool HasUnlimitedLivesForever() => throw new NotImplementedException();
    public static bool IsNoAdsAccount() => throw new NotImplementedException();
    public static bool AllowPremiumAccount() => The.config.HasFlag(Flag.VipEnabled);
    public static int GetMaxLives() => throw new NotImplementedException();
    public static int GetLives(bool addFakeLive) => throw new NotImplementedException();
    public static bool IsLivesOk() => throw new NotImplementedException();
    public static bool IsLivesFull(bool addFakeLive) => throw new NotImplementedException();
    public static int GetUnreportedTransactionsCount() => throw new NotImplementedException();
    public static float GetSecondsTillNextWealthUpdate(WealthType type) => throw new NotImplementedException();
    public static DateTime LastHeartIncrease { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public static void Init() => throw new NotImplementedException();
    public static void SaveCurrentState() => throw new NotImplementedException();
    public static void Add(WealthType resourceType, int amount, TransactionType txType) => throw new NotImplementedException();
    public static void AddLocally(WealthType resourceType, int amount, TransactionType txType, DateTime updateTime) => throw new NotImplementedException();
    public static bool Consume(WealthType resourceType, int value, TransactionType txType) => throw new NotImplementedException();
    public static void Set(WealthType resourceType, int amount) => throw new NotImplementedException();
    public static void ReportConsume(WealthType resourceType, int value, int balance, TransactionType txType, Action? successCallback, bool allowQueue) => throw new NotImplementedException();
    public static void GiveEnchant(WealthType itemType, TimeSpan expiresIn) => throw new NotImplementedException();
    public static void GiveEnchant(WealthType itemType) => throw new NotImplementedException();
    public static void GiveEnchantLocally(WealthType itemType, TimeSpan expiresIn) => throw new NotImplementedException();
    public static void GiveEnchantLocally(WealthType itemType) => throw new NotImplementedException();
    public static void RemoveEnchant(WealthType itemType) => throw new NotImplementedException();
    public static void CancelSubscription(WealthType subscriptionType) => throw new NotImplementedException();
    public static void ReturnLife() => throw new NotImplementedException();
    public static bool ConvertRubiesToLives(int rubyCount) => throw new NotImplementedException();
    public static bool BuyArtifactForRubies(int rubyCount, ArtifactKind artifactKind) => throw new NotImplementedException();
    public static void SetSecondsTilNextIncome(WealthType resourceType, float secondsTillNext) => throw new NotImplementedException();
    public static void RemoveNextIncome(WealthType wealthType) => throw new NotImplementedException();
    public static void CheckCurrentIncome() => throw new NotImplementedException();
    public static void CheckAndGiveLives() => throw new NotImplementedException();
    public static void OnAuthorized() => throw new NotImplementedException();
    public static void OnRubiesChanged() => throw new NotImplementedException();
    public static void OnLiveGained() => throw new NotImplementedException();
}
