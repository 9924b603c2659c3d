/*
 * Keeps three times for each event id: the window's start, its end and the end of the cooldown.
 * SetDurationCooldown opens a window and starts the routine that waits for its end;
 * DisableActiveOffer cuts the window short. Both go through EndWindowAt, so that the cooldown
 * follows from the same end. The queries work from the stored times, and the routine updates the
 * sales button once no time is left.
 */
using System.Collections;

namespace Mirelglow;

// Each sale's window, in which its offer stands, and the cooldown after it. Their times are Unix seconds, and outlive the run.
public sealed partial class SpecialSaleManager
{
    const string PREFS_BEGUN = "SpecialSaleBegun", PREFS_ACTIVE = "SpecialSaleActive", PREFS_COOLDOWN = "SpecialSaleCooldown",
        PREFS_OFFER = "SpecialSaleOffer";

    static int Now => Utils.GetUnixTime();

    /// <summary>
    /// The seconds are counted as long, so a huge number of hours stops at int.MaxValue instead of
    /// wrapping round to a negative time.
    /// </summary>
    static int HoursAfter(int start, int hours) => (int)Math.Min(start + hours * TimeSpan.SecondsPerHour, int.MaxValue);

    /// <summary>Seconds that the window still stands open.</summary>
    static int GetSecondsLeft(long id)
    {
        int begun = Store.Get(PREFS_BEGUN + id, 0), end = Store.Get(PREFS_ACTIVE + id, 0);
        return (int)Timestamp.OfUnix(begun).LeftToKeep(TimeSpan.FromSeconds(end - begun)).TotalSeconds;
    }

    public int GetCooldownTill(long id) => Store.Get(PREFS_COOLDOWN + id, 0);
    public void SetCooldownTill(long id, int time) => Store.Set(PREFS_COOLDOWN + id, time);

    public void SetOfferActiveTill(long id, int time)
    {
        Log.Info($"set {id} Active till: {time}");
        Store.Set(PREFS_BEGUN + id, Now);
        Store.Set(PREFS_ACTIVE + id, time);
    }

    public bool IsActiveByEventType(long id)
    {
        int left = GetSecondsLeft(id);
        if (debug) Log.Info($"{(left > 0 ? "Active" : "No active")} offer found (ID: {id}): {left} seconds");
        return left > 0;
    }

    public bool IsCooldownActive(long id) => !IsActiveByEventType(id) && Now < GetCooldownTill(id);
    public bool IsCurrentActive() => activeConfig != null && IsActiveByEventType(activeConfig.id);
    public bool ExistsAlreadyActivatedOffer() => IsCurrentActive();

    /// <summary>Seconds that the offer still stands.</summary>
    public static float SyncSpecialOfferDuration() => Instance.activeConfig is { } sale ? GetSecondsLeft(sale.id) : 0;

    public void SetDurationCooldown(SaleEvent sale)
    {
        // With 24 hours of duration and 48 of cooldown, the window ends 24 hours from now and the
        // cooldown 72. This comes before the routine starts, which reads the stored window.
        EndWindowAt(sale, HoursAfter(Now, sale.durationHours));
        ReSetDurationCooldown(sale);
    }

    /// <summary>Waits for the end of the window.</summary>
    public void ReSetDurationCooldown(SaleEvent sale) => StartRoutine(DurationTimer(sale.id));

    static IEnumerator DurationTimer(long id)
    {
        // The time left is read again after a wait, because the window may have been set anew
        // meanwhile. One that was cut short is noticed when the old wait has run out.
        while (GetSecondsLeft(id) is > 0 and var left)
            for (int end = Now + left; Now < end;) yield return Wait.ForReal(1);
        UpdateSalesButton();
    }

    public void DisableActiveOffer()
    {
        if (activeConfig == null) return;
        Log.Info("Disabling active offer: " + activeConfig.id);
        // The cooldown moves with the end: it now counts from this moment, not from the planned
        // end.
        EndWindowAt(activeConfig, Now);
        UpdateSalesButton();
    }

    void EndWindowAt(SaleEvent sale, int end)
    {
        SetOfferActiveTill(sale.id, end);
        SetCooldownTill(sale.id, HoursAfter(end, sale.cooldownHours));
        FrameSave.Ask();
    }
}
