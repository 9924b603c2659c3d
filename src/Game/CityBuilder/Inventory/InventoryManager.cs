/*
 * Changes the artifact counts kept in the loaded save, then tells listeners and saves. AddItem and
 * RemoveItem hand a change of the other's sign across, so either can take both. Without a loaded
 * save nothing changes and nobody is told.
 */
namespace Mirelglow;

/// <summary>Counts the player's artifacts. Adding and removing both take a signed change.</summary>
public sealed class InventoryManager
{
    /// <param name="incCount">The change that was asked for.</param>
    public delegate void OnInventoryHandler(ArtifactKind itemKind, int incCount, int resultCount);

    sealed class Events
    {
        public OnInventoryHandler? Added, Removed;
    }

    static Events Shared => Host.Current.State<Events>();

    /// <summary>
    /// The handlers lie in the current host's state, so subscribers belong to that host and not to
    /// one manager.
    /// </summary>
    public static event OnInventoryHandler OnAddItem { add => Shared.Added += value; remove => Shared.Added -= value; }
    public static event OnInventoryHandler OnRemoveItem { add => Shared.Removed += value; remove => Shared.Removed -= value; }

    /// <summary>None before a save is loaded.</summary>
    public Dictionary<ArtifactKind, int>? GetAllItems() => The.progress?.citybuilderProgress.inventory;

    public bool HasItem(ArtifactKind kind) => GetAllItems()?.ContainsKey(kind) ?? false;
    public int GetItemCount(ArtifactKind kind) => GetAllItems()?.GetValueOrDefault(kind) ?? 0;

    public void AddItem(ArtifactKind kind, int count)
    {
        if (count < 0) RemoveItem(kind, count);
        else if (GetAllItems() is { } items)
        {
            items[kind] = GetItemCount(kind) + count;
            Announce(Shared.Added, kind, count);
        }
    }

    /// <param name="count">Negative; a positive one adds.</param>
    public void RemoveItem(ArtifactKind kind, int count)
    {
        if (count > 0) AddItem(kind, count);
        else if (GetAllItems() is { } items && items.ContainsKey(kind))
        {
            // An entry that falls to zero or below is dropped, so HasItem can go by the key alone.
            // With 3 held, a change of -5 leaves no entry, and listeners hear -5 with a result of
            // 0.
            if ((items[kind] += count) <= 0) items.Remove(kind);
            Announce(Shared.Removed, kind, count);
        }
    }

    void Announce(OnInventoryHandler? listeners, ArtifactKind kind, int change)
    {
        listeners?.Invoke(kind, change, GetItemCount(kind));
        Saves.SaveProgress();
    }
}
