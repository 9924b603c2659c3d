/*
 * Keeps boosters in two stores: saved ones in the player's progress and temporary ones in the
 * shared state. GetBoosterCount adds both, while ConsumeBoosterCount empties the temporary store
 * first and hands the rest to ChangeSavedCount. Additions to the saved store go through
 * ChangeSavedCount too, which also saves and refreshes the button. Bought and advertised boosters
 * come in through ReceiveBooster.
 */
namespace Mirelglow;

public static partial class GlobalLogic
{
    /// <summary>Given for one level: used like saved ones and never saved.</summary>
    public static Dictionary<SpellKind, int> TempBoosters => State.TempBoosters;

    /// <summary>Saved and temporary ones together.</summary>
    public static int GetBoosterCount(SpellKind kind)
    {
        // Without progress the answer is 0 even if there are temporary boosters.
        if (The.progress is not { } progress)
        {
            Log.Info("No progress");
            return 0;
        }
        return progress.Boosters.GetValueOrDefault(kind) + GetTempBoosterCount(kind);
    }

    public static int GetTempBoosterCount(SpellKind kind) => TempBoosters.GetValueOrDefault(kind);
    public static bool HasTempBooster(SpellKind kind) => GetTempBoosterCount(kind) > 0;

    public static void AddTempBooster(SpellKind kind, int delta)
    {
        TempBoosters[kind] = GetTempBoosterCount(kind) + delta;
        IntegrationCallbacks.UpdateBoosterButton(kind);
    }

    /// <summary>Gives the whole count when the player has fewer.</summary>
    public static void AssureTempBooster(SpellKind kind, int count)
    {
        // The count is not topped up but added: with 2 owned and a count of 3 the player ends with
        // 5.
        if (count > GetBoosterCount(kind)) AddTempBooster(kind, count);
    }

    public static void ClearTempBoosters()
    {
        // Works on a copy of the keys, so writing counts and calling back can't disturb the loop.
        // The kinds stay in the dictionary with 0.
        foreach (var kind in TempBoosters.Keys.ToArray())
        {
            TempBoosters[kind] = 0;
            IntegrationCallbacks.UpdateBoosterButton(kind);
        }
    }

    /// <summary>Answers the new saved count.</summary>
    public static int AddBoosterCount(SpellKind kind, int delta, bool saveProgress)
    {
        // A delta of -2 is spent as 2, temporary boosters first. It is passed on still negative,
        // so both methods log an error.
        if (delta < 0)
        {
            Log.Error($"Adding spell {kind} of negative amount {delta}");
            return ConsumeBoosterCount(kind, delta, out _, saveProgress);
        }
        return ChangeSavedCount(kind, delta, saveProgress);
    }

    /// <summary>Takes temporary boosters first. Answers the saved count that is left.</summary>
    /// <param name="fromTemp">The temporary ones were enough.</param>
    public static int ConsumeBoosterCount(SpellKind kind, int amount, out bool fromTemp, bool saveProgress)
    {
        if (amount < 0)
        {
            Log.Error($"Removing spell {kind} of negative amount {amount}");
            amount = -amount;
        }
        fromTemp = false;
        if (TempBoosters.TryGetValue(kind, out int temporary))
        {
            // With 2 temporary and an amount of 3, both are taken, fromTemp is false and 1 comes
            // off the saved count. With 3 temporary, fromTemp is true and the saved count changes
            // by 0.
            int taken = Math.Min(temporary, amount);
            TempBoosters[kind] = temporary - taken;
            fromTemp = temporary >= amount;
            amount -= taken;
        }
        return ChangeSavedCount(kind, -amount, saveProgress);
    }

    static int ChangeSavedCount(SpellKind kind, int delta, bool saveProgress)
    {
        if (The.progress is not { } progress)
        {
            Log.Error("The.progress is null!");
            return 0;
        }
        int count = progress.Boosters.GetValueOrDefault(kind) + delta;
        progress.Boosters[kind] = count;
        if (delta < 0 && ScenesLogic.IsOutsideCampaign) BoughtElsewhere.AfterUse(kind, count);
        // A change of 0, as when temporary boosters covered the use, needs no save. The button is
        // refreshed all the same, because the temporary count may have changed.
        if (delta != 0 && saveProgress) Saves.SaveProgress();
        IntegrationCallbacks.UpdateBoosterButton(kind);
        return count;
    }

    /// <summary>Bought or given, and not won: they outlive the comparison with another device's save.</summary>
    public static int ReceiveBooster(SpellKind kind, int amount)
    {
        // Noted before the count is added, because AddBoosterCount saves the progress and the note
        // must be made by then.
        The.progress?.NoteReceived(kind, amount);
        if (ScenesLogic.IsOutsideCampaign) BoughtElsewhere.Keep(kind, amount);
        return AddBoosterCount(kind, amount, saveProgress: true);
    }

    /// <summary>An advertisement has paid for them.</summary>
    public static void OnBoosterGiven(VideoAdsPlace place, SpellKind kind, int amount) => ReceiveBooster(kind, amount);

    /// <summary>The caller takes the rubies.</summary>
    public static void OnBoosterBought(SpellKind kind, int amount, int price)
    {
        int count = ReceiveBooster(kind, amount);
        int level = The.levelAbstract is { } current ? current.levelParameters?.indexTotal ?? 0 : ProgressLogic.HighestUnlockedLevel;
        // Read before the caller takes the price: with 100 rubies and a price of 30 the report
        // gets 100, -30 and 70. If the caller paid first, the price would be counted twice.
        int rubies = Wealth.Get(WealthType.RUBIES);
        PurchaseItemStat.ReportPurchaseItem(EnumText.Name(kind), level, amount, count, rubies, -price, rubies - price);
    }
}
