using System.Collections;

namespace Mirelglow;

public static partial class Wealth
{
    public static bool HasUnlimitedLives() => HasEnchant(WealthType.UNLIMITED_LIVES) || IsPremiumAccount();

    public static bool HasUnlimitedLivesForever() =>
        IsPremiumAccount() || HasEnchant(WealthType.UNLIMITED_LIVES) && GetEnchantExpiration(WealthType.UNLIMITED_LIVES) == null;

    public static int GetMaxLives() => The.rubySetup.MaxLives;

    /// <param name="addFakeLive">While a level is played, the life spent on it is shown as still there.</param>
    public static int GetLives(bool addFakeLive)
    {
        int lives = Get(WealthType.LIVES);
        return addFakeLive && The.gameLogicAbstract is { hasTakenLife: true, gameEnded: false } ? Math.Min(lives + 1, GetMaxLives()) : lives;
    }

    public static bool IsLivesOk() => HasUnlimitedLives() || GetLives(addFakeLive: false) > 0;
    public static bool IsLivesFull(bool addFakeLive) => GetLives(addFakeLive) == GetMaxLives();

    /// <summary>After a won level: the life spent on it.</summary>
    public static void ReturnLife()
    {
        if (!HasUnlimitedLives()) Add(WealthType.LIVES, 1, TransactionType.ReturnLife);
    }

    /// <summary>False, and nothing is spent, when no life would come of it.</summary>
    public static bool ConvertRubiesToLives(int rubyCount)
    {
        int lives = rubyCount / The.rubySetup.LifeToRubyRatio;
        int rubiesBefore = Get(WealthType.RUBIES);
        if (lives < 1 || GetLives(addFakeLive: false) >= GetMaxLives()
            || !Consume(WealthType.RUBIES, rubyCount, TransactionType.PurchaseLives))
            return false;
        AddLocally(WealthType.LIVES, lives, TransactionType.PurchaseLives, Timestamp.Now.Utc);
        PurchaseItemStat.ReportPurchaseItem("LIVES", -1, 1, GetLives(addFakeLive: false), rubiesBefore, -rubyCount, Get(WealthType.RUBIES));
        return true;
    }

    /// <summary>UTC: when the period of the next life began.</summary>
    public static DateTime LastHeartIncrease { get => Record.LastHeartIncrease; set => Record.LastHeartIncrease = value; }

    public static float GetSecondsTillNextWealthUpdate(WealthType type) => State.Income.GetValueOrDefault(type)?.Left ?? 0;

    public static void SetSecondsTilNextIncome(WealthType resourceType, float secondsTillNext) =>
        State.Income[resourceType] = new DateTimeTimer(secondsTillNext);

    public static void RemoveNextIncome(WealthType wealthType) => State.Income.Remove(wealthType);

    /// <summary>Once a frame.</summary>
    public static void CheckCurrentIncome()
    {
        if (State.Income.GetValueOrDefault(WealthType.LIVES) is not { IsEnded: true }) return;
        RemoveNextIncome(WealthType.LIVES);
        CheckAndGiveLives();
    }

    /// <summary>Looks once, after so many real seconds. For the caller to start as a routine.</summary>
    public static IEnumerator CheckIncome(float delay)
    {
        yield return null;
        if (delay < 1) Log.Error($"Coroutine delay too small {delay}. Setting to 1");
        yield return Wait.ForReal(Math.Max(1, delay));
        CheckCurrentIncome();
    }

    /// <summary>Gives the lives that have come back since the last time, also while the game was closed.</summary>
    public static void CheckAndGiveLives()
    {
        var (now, begun) = (Timestamp.Now.Utc, Timestamp.OfUtc(LastHeartIncrease));
        int delay = The.rubySetup.LifeIncomeDelay;
        int gained = !begun.IsOver(TimeSpan.FromSeconds(delay)) ? 0
            : (int)Math.Clamp(begun.Since.TotalSeconds / delay, 1, int.MaxValue / 2);
        bool isFull = GetLives(addFakeLive: false) + gained >= GetMaxLives();
        // Before anybody hears of the new lives: none may come twice for the same time.
        if (isFull || gained >= 1) LastHeartIncrease = now;
        if (!isFull)
            SetSecondsTilNextIncome(WealthType.LIVES,
                (float)Timestamp.OfUtc(LastHeartIncrease).LeftOf(TimeSpan.FromSeconds(delay)).TotalSeconds);
        if (gained >= 1)
        {
            AddLocally(WealthType.LIVES, gained, TransactionType.LifeIncomeByTimer, now);
            OnLiveGained();
        }
        // Their own countdowns know nothing of a computer that has slept, or of an event that halves the wait.
        GuiBase.UpdateResourceListeners(ResourceType.Life, nameof(CheckAndGiveLives));
    }

    public static void OnLiveGained() => IntegrationCallbacks.OnLiveGained?.Invoke();
}
