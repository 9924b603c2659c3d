namespace Mirelglow;

/// <summary>A row with one item for each entry of a goal's list of pieces.</summary>
public class TargetItemsPanel : Component
{
    /// <summary>Parent of the items; the panel itself when unset.</summary>
    public SceneObject? targetTransform;
    public TargetItem? targetItemPrefab;
    /// <summary>Pieces of these kinds fly here from the board.</summary>
    public bool subscribeToTargetsCollection;

    [NotStored] public List<TargetItem> items = [];
    /// <summary>The board's own records: they count down while it is played.</summary>
    [NotStored] public List<ItemCount> targetItems = [];
    [NotStored] public LevelConfigAbstract? currentLevel;

    public void SetLevel(LevelConfigAbstract? level) => currentLevel = level;
    public void SetLevelTargetItems(List<ItemCount> pieces) => targetItems = pieces;
    public void SetTargetItemPrefab(TargetItem? prefab) => targetItemPrefab = prefab;

    public void SyncPanel()
    {
        if (targetItemPrefab == null)
        {
            Log.Error("No rpefab found!:", Owner);
            return;
        }
        if (items.Count == 0) MakeItems(targetItemPrefab);
        foreach (var item in items) item.Sync();
    }

    void MakeItems(TargetItem prefab)
    {
        for (int i = 0; i < targetItems.Count; i++)
        {
            var item = AddChild(targetTransform.Alive() ?? Owner, prefab);
            item.SetLevel(currentLevel);
            item.SetItemCount(targetItems[i], Owner);
            item.SetPosition(i, targetItems.Count);
            items.Add(item);
            if (subscribeToTargetsCollection)
                CandyMovementSettings.instance?.RegisterMovementTarget(targetItems[i].ItemKind, targetItems[i].Color, item.GetGameObject());
        }
    }

    /// <summary>Each item flies to its counterparts on the other panel.</summary>
    public void Animate(TargetItemsPanel target, Action? onArrival)
    {
        foreach (var item in items)
            foreach (var counterpart in target.items)
                if (item.itemCount is { } own && counterpart.itemCount is { } other && own.ItemKind == other.ItemKind
                    && own.Color == other.Color)
                    item.Animate(counterpart.GetGameObject(), onArrival);
    }
}

public sealed class DestroyTargetItemsPanel : TargetItemsPanel;
public sealed class CollectTargetItemsPanel : TargetItemsPanel;
public sealed class ShowTargetItemsPanel : TargetItemsPanel;
