using System.Collections;

namespace Mirelglow;

// Each sale's window, in which its offer stands, and the cooldown after it. Their ends are Unix seconds, and outlive the run.
public sealed partial class SpecialSaleManager
{
    const string PREFS_ACTIVE = "SpecialSaleActive", PREFS_COOLDOWN = "SpecialSaleCooldown", PREFS_OFFER = "SpecialSaleOffer";

    static int Now => Utils.GetUnixTime();

    static int HoursAfter(int start, int hours) => (int)Math.Min(start + hours * TimeSpan.SecondsPerHour, int.MaxValue);

    public int GetOfferActiveTill(long id) => Store.Get(PREFS_ACTIVE + id, 0);
    public int GetCooldownTill(long id) => Store.Get(PREFS_COOLDOWN + id, 0);
    public void SetCooldownTill(long id, int time) => Store.Set(PREFS_COOLDOWN + id, time);

    public void SetOfferActiveTill(long id, int time)
    {
        Log.Info($"set {id} Active till: {time}");
        Store.Set(PREFS_ACTIVE + id, time);
    }

    public bool IsActiveByEventType(long id)
    {
        int end = GetOfferActiveTill(id), now = Now;
        if (debug) Log.Info($"{(now < end ? "Active" : "No active")} offer found (ID: {id}): {end} > {now} = {end - now}");
        return now < end;
    }

    public bool IsCooldownActive(long id) => !IsActiveByEventType(id) && Now < GetCooldownTill(id);
    public bool IsCurrentActive() => activeConfig != null && IsActiveByEventType(activeConfig.id);
    public bool ExistsAlreadyActivatedOffer() => IsCurrentActive();
    public int CurrentOfferActiveTill() => activeConfig == null ? 0 : GetOfferActiveTill(activeConfig.id);

    /// <summary>Seconds that the offer still stands; not above 0 once it is over.</summary>
    public static float SyncSpecialOfferDuration() => Instance.activeConfig == null ? 0 : Instance.CurrentOfferActiveTill() - Now;

    public void SetDurationCooldown(SaleEvent sale)
    {
        EndWindowAt(sale, HoursAfter(Now, sale.durationHours));
        ReSetDurationCooldown(sale);
    }

    /// <summary>Waits for the stored end of the window.</summary>
    public void ReSetDurationCooldown(SaleEvent sale) => StartRoutine(DurationTimer(GetOfferActiveTill(sale.id)));

    public IEnumerator DurationTimer(int windowEnd)
    {
        // By the date, which also goes on while the machine sleeps.
        while (Now < windowEnd) yield return Wait.ForReal(1);
        UpdateSalesButton();
    }

    public void DisableActiveOffer()
    {
        if (activeConfig == null) return;
        Log.Info("Disabling active offer: " + activeConfig.id);
        EndWindowAt(activeConfig, Now);
        UpdateSalesButton();
    }

    void EndWindowAt(SaleEvent sale, int end)
    {
        SetOfferActiveTill(sale.id, end);
        SetCooldownTill(sale.id, HoursAfter(end, sale.cooldownHours));
        FrameSave.Ask();
    }

    // A window that was opened under a clock set far ahead would otherwise keep all other sales away until that day.
    void CutOverlongTimes(SaleEvent sale)
    {
        if (GetOfferActiveTill(sale.id) > HoursAfter(Now, sale.durationHours)) EndWindowAt(sale, Now);
    }
}
