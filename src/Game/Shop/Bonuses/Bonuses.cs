/*
 * Decides when a built-in bonus is due, processes it and records that in a history kept as text in
 * Prefs. A grant reads one BonusHistoryHolder, asks whether the bonus is due, lets it process
 * itself and then notes the use; the same holder must go through all steps, since asking can
 * already change it. Premium bonuses skip both the question and the note.
 */
namespace Mirelglow;

/// <summary>Gives the bonuses that need no server, each when it is due. Days begin at midnight UTC.</summary>
public static class Bonuses
{
    static DateTime Now => Timestamp.Now.Utc;
    static int Today => DayOf(Now);

    /// <summary>
    /// Whole days since the start time, with the fraction cut off: 36 hours after it is day 1.
    /// </summary>
    static int DayOf(DateTime time) => (int)(time - Utils.UnixStartTime).TotalDays;

    /// <summary>An unreadable one counts as empty.</summary>
    public static BonusHistoryHolder GetBonusHistory() =>
        Prefs.GetString(PrefsKind.bonusHistory, "") is { Length: > 0 } text && BonusHistoryHolder.Deserialize(text) is { } holder
            ? holder
            : new();

    /// <summary>
    /// Overwrites the stored text with this holder, so it has to be one read by GetBonusHistory, or
    /// the other bonuses lose their histories.
    /// </summary>
    public static void SetHistoryInPrefs(BonusHistoryHolder historyHolder)
    {
        Prefs.SetString(PrefsKind.bonusHistory, historyHolder.Serialize());
        // With the frame, so that a bonus and the note of it reach the disk together.
        FrameSave.Ask();
    }

    /// <summary>Asking may move the history on: past days that were missed, for one.</summary>
    public static bool IsBonusAvailable(BonusKind bonusKind, BonusHistoryHolder historyHolder) => The.bonusSetup.GetBonus(bonusKind) switch
    {
        OneTimeBonus once => (historyHolder.GetHistory(once.bonusId) ?? Keep(once, new BonusHistory(), historyHolder)).oneTimeAllowed,
        ChainedBonus chain => IsDayDue(chain, historyHolder),
        _ => false,
    };

    static bool IsDayDue(ChainedBonus chain, BonusHistoryHolder historyHolder)
    {
        // The first question stores today with a count of 0 and answers true. A second one on the
        // same day finds a gap of 0 and answers false, so whoever gets true has to grant at once.
        if (historyHolder.GetHistory(chain.bonusId) is not { } history)
        {
            UpdateBonusData(chain, historyHolder);
            return true;
        }
        int lastDay = DayOf(history.lastUsed), gap = Today - lastDay;
        // A negative gap, as after the clock was set back, also means not due.
        if (gap <= 0) return false;
        Log.Info($"used:{lastDay} now:{Today}");
        // One step is added however many days were missed. With a count of 3 and a gap of 2 or 5,
        // this writes 4 and today's date, and the note after the grant makes it 5.
        if (gap >= 2 || history.chainedUse > chain.days) UpdateBonusData(chain, historyHolder);
        return true;
    }

    public static void UpdateBonusData(Bonus bonus, BonusHistoryHolder historyHolder)
    {
        var history = historyHolder.GetHistory(bonus.bonusId);
        Keep(bonus, bonus switch
        {
            OneTimeBonus => new BonusHistory(Now, 1),
            ChainedBonus chain => history == null ? new BonusHistory(Now, 0) : MoveOn(chain, history),
            _ => history ?? new BonusHistory(),
        }, historyHolder);
    }

    static BonusHistory MoveOn(ChainedBonus chain, BonusHistory history)
    {
        int gap = Today - DayOf(history.lastUsed), counted = history.chainedUse;
        Log.Info("Days:" + gap);
        // Already dated today: only the count rises, as in the first grant, from 0 to 1.
        if (gap <= 0) return new(history.lastUsed, counted + 1);
        // On the day after a count of 7 the chain of seven days begins again at 1; otherwise one
        // is added, so 3 becomes 4.
        return new(Now, gap == 1 && counted == chain.days ? 1 : counted + 1);
    }

    static BonusHistory Keep(Bonus bonus, BonusHistory history, BonusHistoryHolder historyHolder)
    {
        historyHolder.AddHistory(bonus.bonusId, history);
        SetHistoryInPrefs(historyHolder);
        return history;
    }

    public static void GrantChainedBonusIfAvailable()
    {
        var historyHolder = GetBonusHistory();
        if (!IsBonusAvailable(BonusKind.ChainedBonus, historyHolder)) return;
        // Can't be null here: IsBonusAvailable answers true only for a bonus that it found.
        Grant(The.bonusSetup.GetBonus(BonusKind.ChainedBonus)!, historyHolder);
        Notifications.RemoveReminders();
        // Counts 24 hours from this grant, not from midnight: after one at 20:00 the reminder
        // comes at 20:00, though the next bonus is due from midnight UTC.
        Notifications.ScheduleLocalNotification(Clock.UtcNow.AddDays(1), Localization.Get("DailyBonusBody"),
            Localization.Get("DailyBonusTitle"), Notifications.LivesId);
    }

    /// <summary>Once on each device.</summary>
    public static void GrantRegistrationBonusIfAvailable()
    {
        var historyHolder = GetBonusHistory();
        // A missing history compares as false and lets the bonus through, and so does an empty one
        // that IsBonusAvailable has stored, since its lastUsed is still the minimum.
        if (The.bonusSetup.GetBonus(BonusKind.RegistrationBonus) is not { } bonus
            || historyHolder.GetHistory(bonus.bonusId)?.lastUsed > DateTime.MinValue)
            return;
        Log.Info("Granting registration bonus");
        Grant(bonus, historyHolder);
    }

    static void Grant(Bonus bonus, BonusHistoryHolder historyHolder)
    {
        // Process has to come first: it is handed the count without the present grant, 0 on the
        // first day and 1 on the second.
        bonus.Process(historyHolder);
        UpdateBonusData(bonus, historyHolder);
    }

    /// <summary>Pays them at once. What it answers is only to be shown.</summary>
    public static List<BonusResponse> ProcessAndGetPremiumBonuses()
    {
        if (The.bonusSetup.GetBonus(BonusKind.VipBonusRubies) is not { } bonus) return [];
        var response = BonusResponse.GetAsBonusResponse(bonus);
        bonus.Process(GetBonusHistory());
        response.isPaid = true;
        return [response];
    }

    /// <summary>What a day of the game's own calendar gives; it grants nothing.</summary>
    public static BonusResponse? GetChainedBonusInformation(int day) =>
        The.bonusSetup.GetBonus(BonusKind.ChainedBonus) is ChainedBonus chain ? BonusResponse.GetAsBonusResponse(chain, day) : null;
}
