using System.Collections;

namespace Glow;

/// <summary>
/// A long list from few objects: those that leave the view at one end come back at the other and are filled anew.
/// Stands inside a scroll view; the widget on its object takes the size of the whole list.
/// </summary>
[NeedsComponent(typeof(EmptyWidget))]
public sealed class RecycledList : Component
{
    /// <summary>An inactive object whose copies become the items.</summary>
    public SceneObject? ItemTemplate;
    public float ItemSize = 100;

    /// <summary>Copies made; a few more than fit into the view.</summary>
    public int PoolSize = 12;
    public bool Horizontal;

    /// <summary>Fills an item with the entry of an index.</summary>
    [NotStored] public Action<SceneObject, int>? Fill;
    public event Action<SceneObject, int>? ItemClicked;
    public event Action<SceneObject, int, bool>? ItemPressed;

    readonly List<SceneObject> items = [];
    readonly List<int> indexes = [];
    int count;
    ScrollView? view;

    public int Count
    {
        get => count;
        set
        {
            count = Math.Max(value, 0);
            if (Owner.Get<EmptyWidget>() is { } room)
            {
                int length = (int)MathF.Ceiling(count * ItemSize);
                room.Pivot = Horizontal ? Pivot.Left : Pivot.Top;
                (room.Width, room.Height) = Horizontal ? (length, room.Height) : (room.Width, length);
            }
            Refresh();
        }
    }

    /// <summary>Fills all items anew.</summary>
    public void Refresh()
    {
        MakeItems();
        for (int i = 0; i < indexes.Count; i++) indexes[i] = -1;
        Follow();
    }

    protected internal override void OnCreated()
    {
        view = Owner.InParents<ScrollView>();
        if (ItemTemplate != null) ItemTemplate.Active = false;
    }

    protected internal override void OnLateFrame() => Follow();

    void MakeItems()
    {
        while (ItemTemplate != null && items.Count < PoolSize)
        {
            var item = Spawn(ItemTemplate, Owner);
            int n = items.Count;
            items.Add(item);
            indexes.Add(-1);
            var listener = PointerListener.On(item);
            listener.Clicked += () => ItemClicked?.Invoke(item, indexes[n]);
            listener.Pressed += down => ItemPressed?.Invoke(item, indexes[n], down);
        }
    }

    // Each entry belongs to one object of the pool, so an entry that stays in view keeps its object.
    void Follow()
    {
        if (items.Count == 0 || view == null) return;
        var region = view.Panel.LocalRect;
        var corner = Owner.ToLocal(view.Owner.ToWorld(new(region.X, region.Top, 0)));
        int first = (int)MathF.Floor((Horizontal ? corner.X : -corner.Y) / ItemSize);
        first = Math.Clamp(first, 0, Math.Max(0, count - items.Count));
        for (int index = first; index < first + items.Count; index++)
        {
            int n = index % items.Count;
            if (indexes[n] == index) continue;
            indexes[n] = index;
            items[n].Active = index < count;
            if (index >= count) continue;
            float place = (index + 0.5f) * ItemSize;
            items[n].LocalPosition = Horizontal ? new(place, 0, 0) : new(0, -place, 0);
            Fill?.Invoke(items[n], index);
        }
    }
}
