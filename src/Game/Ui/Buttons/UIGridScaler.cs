/*
 * Scales a row of buttons to its container and has the grid place them. Fill, Reposition and the
 * scene's start all end in Sync, which takes the listed objects or else the children, asks
 * FittingScale for one common scale, applies it and sizes the grid's cells to match. Changes
 * through Add, Clear, SyncObjects or SetWidth show only after the next Sync.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>Makes a row of equal buttons as large as its container allows.</summary>
public sealed class UIGridScaler : Component
{
    /// <summary>All children when none are named.</summary>
    public List<SceneObject> objects = [];
    public Grid? grid;
    public Widget? container;
    /// <summary>At scale 1, in units.</summary>
    public int buttonWidth = 110, buttonHeight = 110, buttonPadding = 12;
    public float MaxButtonSize = 1, MinButtonSize = 0.5f;

    protected override void OnCreated() => Sync();
    protected override void OnSceneStart() => Sync();

    public void Reposition() => Sync();

    public void CheckComponents()
    {
        container ??= Get<Widget>() ?? Owner.Add<EmptyWidget>();
        grid ??= Get<Grid>();
        if (grid != null)
        {
            grid.Pivot = Pivot.Center;
            grid.SkipInactive = true;
            grid.Smooth = false;
        }
    }

    public List<SceneObject> GetObjects() => objects.FindAll(static target => target != null);
    /// <summary>
    /// Starts a new list, so one handed over by SyncObjects is not emptied, but it is no longer
    /// followed.
    /// </summary>
    public void Clear() => objects = [];
    public void Add(SceneObject o) => objects.Add(o);

    /// <summary>A copy of the pattern for each item, in place of what was there.</summary>
    public void Fill<TEntry, TItem>(TEntry pattern, IEnumerable<TItem> items, Action<TEntry, TItem> show) where TEntry : Component
    {
        // The pattern can be in the list itself, since Sync adopts all children when none are
        // listed.
        foreach (var old in GetObjects())
            if (old != pattern.Owner) DestroyNow(old);
        Clear();
        if (!pattern.Owner.IsTemplate) pattern.Owner.Active = false;
        foreach (var item in items)
        {
            var entry = AddChild(Owner, pattern);
            show(entry, item);
            Add(entry.Owner);
            entry.Owner.Active = true;
        }
        // Comes after the entries are active, because only active buttons count towards the width
        // of the row.
        Reposition();
    }

    /// <summary>Takes the list itself: later changes of it are seen.</summary>
    public void SyncObjects(List<SceneObject> list) => objects = list;

    public void SetWidth(int maxWidth) => container?.Width = maxWidth;

    public void ForceClearAndFlush()
    {
        if (GetObjects().Count == 0 && Owner.Children.Count > 0) Log.Error("There are children!!! Must delete them");
        Clear();
    }

    public void Sync()
    {
        if (IsDestroyed) return;
        var buttons = GetObjects();
        if (buttons.Count == 0)
        {
            Clear();
            foreach (var child in Owner.Children) Add(child);
            buttons = GetObjects();
        }
        float scale = FittingScale(buttons);
        if (container != null)
            foreach (var button in buttons) button.LocalScale = new Vector3(scale, scale, 1);
        if (grid == null) return;
        grid.CellWidth = scale * (buttonWidth + buttonPadding);
        grid.CellHeight = scale * (buttonHeight + buttonPadding);
        grid.Reposition();
    }

    float FittingScale(List<SceneObject> buttons)
    {
        if (container == null)
        {
            Log.Error("Container not found for GridScaler", this);
            return 1;
        }
        if (buttons.Count == 0) return 1;
        int count = buttons.Count(static button => button.Active);
        float row = count * buttonWidth + buttonPadding * (count - 1);
        // Three active buttons at the default sizes need 3 * 110 + 2 * 12 = 354; a container 300
        // wide and 110 high gives min(300 / 354, 1), about 0.85. The minimum is applied last, so
        // below a width of 177 the scale stays 0.5 and the row is wider than its container. With
        // none active the row is -12 and the minimum results.
        return Math.Max(Math.Min(Math.Min(container.Width / row, (float)container.Height / buttonHeight), MaxButtonSize), MinButtonSize);
    }
}
