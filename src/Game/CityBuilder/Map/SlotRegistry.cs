using System.Runtime.CompilerServices;

namespace Mirelglow;

/// <summary>
/// The rules by which a manager keeps slots and their records by number. A faulty number is reported, and the entry kept all the same.
/// </summary>
sealed class SlotRegistry(string manager)
{
    int noIdCounter;

    /// <param name="slotId">One below 1 is replaced by a stand-by number.</param>
    public void Add<T>(Dictionary<int, T>? entries, T entry, ref int slotId, string undefined,
        string taken, [CallerMemberName] string caller = "")
    {
        if (entries == null) return;
        if (slotId < 1)
        {
            Report(caller, $"{undefined} {slotId}. Applying id for testing: {--noIdCounter}");
            slotId = noIdCounter;
        }
        if (entries.ContainsKey(slotId)) Report(caller, $"{taken} {slotId}");
        entries[slotId] = entry;
    }

    public void Remove<T>(Dictionary<int, T>? entries, int slotId, string unknown, [CallerMemberName] string caller = "")
    {
        if (entries?.Remove(slotId) != true) Report(caller, $"{unknown} {slotId}");
    }

    void Report(string operation, string fault) => Logger.e(LogPrefixKind.CityBuilder, $"{manager}.{operation}: {fault}");
}
