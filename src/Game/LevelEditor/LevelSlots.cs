using System.Globalization;

namespace Mirelglow;

/// <summary>The player's own levels on this device, each in a numbered slot of the store. They are read once in a run.</summary>
public sealed class LevelSlots
{
    const string CountKey = "LevelCount";
    const int MostSlots = 10_000;

    readonly Dictionary<LevelConfigAbstract, int> levelSlot = [];
    readonly HashSet<LevelConfigAbstract> damaged = [];

    public LevelSlots()
    {
        for (int slot = 0; slot < Count; slot++)
            if (Store.Get(GetLevelKey(slot), null) is { } text) levelSlot[AddLoadedLevel(text)] = slot;
    }

    public static LevelSlots Current => Host.Current.State<LevelSlots>();

    static int Count => Math.Clamp(Store.Get(CountKey, 0), 0, MostSlots);

    /// <summary>The oldest first.</summary>
    public List<LevelConfigAbstract> loadedLevels { get; } = [];

    /// <summary>Its slot stays as it is until the player changes what could be read.</summary>
    public bool IsDamaged(LevelConfigAbstract level) => damaged.Contains(level);

    public static string GetLevelKey(int slot) => string.Create(CultureInfo.InvariantCulture, $"Level{slot}");

    LevelConfig AddLoadedLevel(string text)
    {
        var level = (LevelConfig)GlobalLogic.CreateLevelFromJson(text);
        if (!LevelRepair.HasBoard(level)) damaged.Add(level);
        LevelRepair.Mend(level);
        // The server tells levels apart by their ids.
        if (string.IsNullOrEmpty(level.id) || loadedLevels.Exists(other => other.id == level.id)) level.AssignIdFromGuid();
        (level.author, level.authorEmail, level.description) = (level.author ?? "", level.authorEmail ?? "", level.description ?? "");
        loadedLevels.Add(level);
        return level;
    }

    public void Save(LevelConfigAbstract level)
    {
        level.BeforeSave();
        if (!levelSlot.TryGetValue(level, out int slot))
        {
            // Not by the levels that were read: a slot that gave none keeps its number.
            levelSlot[level] = slot = Count;
            loadedLevels.Add(level);
            Store.Set(CountKey, slot + 1);
        }
        damaged.Remove(level);
        Store.Set(GetLevelKey(slot), level.Serialize());
        Store.Save();
    }
}
