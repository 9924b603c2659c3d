using System.Numerics;

namespace Glow;

public enum ChildOrder { Siblings = 0, ByName = 1 }

/// <summary>Puts the children of its object in their places.</summary>
public abstract class Arranger : Component, ILayoutPart
{
    /// <summary>Which point of the whole stands on this object.</summary>
    public Pivot Pivot = Pivot.TopLeft;
    public ChildOrder Order;
    public bool SkipInactive = true;

    /// <summary>Children glide to their places instead of jumping, but not at first.</summary>
    public bool Smooth;

    public HandlerList OnArranged = new();

    readonly List<SceneObject> items = [];
    bool arrangedOnce;

    /// <summary>Lays out now.</summary>
    public void Reposition()
    {
        items.Clear();
        var children = Owner.Children;
        for (int i = 0; i < children.Count; i++)
            if (!SkipInactive || children[i].Active) items.Add(children[i]);
        if (Order == ChildOrder.ByName) items.Sort(static (a, b) => string.CompareOrdinal(a.Name, b.Name));
        Arrange(items);
        arrangedOnce = true;
        OnArranged.Raise(this);
    }

    /// <summary>Lays out once with the next layout pass, however often it is asked.</summary>
    public void RepositionLater() => UiLoop.Current.Need(this);

    protected abstract void Arrange(List<SceneObject> items);

    protected void Put(SceneObject item, Vector2 place)
    {
        Vector3 to = new(place, item.LocalPosition.Z);
        if (to == item.LocalPosition) return;
        if (!Smooth || !arrangedOnce || !item.ActiveInTree) { item.LocalPosition = to; return; }
        var tween = TweenPosition.Begin(item, 0.2f, to);
        tween.Method = EaseMethod.EaseOut;
    }

    protected internal override void OnEnabled() => RepositionLater();

    void ILayoutPart.Layout()
    {
        if (ActiveAndEnabled) Reposition();
    }
}

/// <summary>Children in cells of one size.</summary>
public sealed class Grid : Arranger
{
    public float CellWidth = 100, CellHeight = 100;

    /// <summary>Cells in a line before the next begins; 0 makes one endless line.</summary>
    public int PerLine;

    /// <summary>Lines run down instead of across.</summary>
    public bool Vertical;

    protected override void Arrange(List<SceneObject> items)
    {
        if (items.Count == 0) return;
        int perLine = PerLine > 0 ? PerLine : items.Count, filled = Math.Min(perLine, items.Count), lines = (items.Count + perLine - 1) / perLine;
        var (columns, rows) = Vertical ? (lines, filled) : (filled, lines);
        var pivot = Pivot.Offset();
        // Cells stand round their middle, so the pivot falls on the first, the middle or the last cell.
        Vector2 start = new(-pivot.X * (columns - 1) * CellWidth, (1 - pivot.Y) * (rows - 1) * CellHeight);
        for (int i = 0; i < items.Count; i++)
        {
            var (column, row) = Vertical ? (i / perLine, i % perLine) : (i % perLine, i / perLine);
            Put(items[i], new(start.X + column * CellWidth, start.Y - row * CellHeight));
        }
    }
}

/// <summary>Children of different sizes in columns that are as wide as their widest.</summary>
public sealed class Table : Arranger
{
    /// <summary>0 puts everything into one line.</summary>
    public int Columns;

    /// <summary>Round each child.</summary>
    public Vector2 Padding;

    /// <summary>Lines go upward.</summary>
    public bool Up;

    readonly List<Rect> bounds = [];
    readonly List<float> widths = [], heights = [];

    protected override void Arrange(List<SceneObject> items)
    {
        bounds.Clear();
        widths.Clear();
        heights.Clear();
        int columns = Columns > 0 ? Columns : Math.Max(items.Count, 1);
        for (int i = 0; i < items.Count; i++)
        {
            var rect = UiBounds.Of(items[i]);
            bounds.Add(rect);
            int column = i % columns, row = i / columns;
            if (widths.Count <= column) widths.Add(0);
            if (heights.Count <= row) heights.Add(0);
            widths[column] = Math.Max(widths[column], rect.Width + 2 * Padding.X);
            heights[row] = Math.Max(heights[row], rect.Height + 2 * Padding.Y);
        }
        float wide = 0, high = 0;
        foreach (float width in widths) wide += width;
        foreach (float height in heights) high += height;
        var pivot = Pivot.Offset();
        float top = (1 - pivot.Y) * high, y = Up ? top - high : top;
        for (int row = 0, i = 0; row < heights.Count; row++)
        {
            float x = -pivot.X * wide, lineTop = Up ? y + heights[row] : y;
            for (int column = 0; column < widths.Count && i < items.Count; column++, i++)
            {
                var rect = bounds[i];
                // Left in its column, in the middle of its line.
                Put(items[i], new(x + Padding.X - rect.X, lineTop - heights[row] / 2 - rect.Center.Y));
                x += widths[column];
            }
            y += Up ? heights[row] : -heights[row];
        }
    }
}

/// <summary>How much room an object and all below it take.</summary>
public static class UiBounds
{
    /// <summary>All widgets of the object and its active descendants, round its place, in its parent's units.</summary>
    public static Rect Of(SceneObject target)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        var place = target.FlatPlace();
        place.Translation = default;
        Include(target, place, ref low, ref high);
        return low.X > high.X ? default : Rect.Between(low, high);
    }

    /// <summary>All widgets below the object, in its own units.</summary>
    public static Rect Inside(SceneObject target)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        IncludeChildren(target, Matrix3x2.Identity, ref low, ref high);
        return low.X > high.X ? default : Rect.Between(low, high);
    }

    static void Include(SceneObject target, in Matrix3x2 place, ref Vector2 low, ref Vector2 high)
    {
        if (target.Get<Widget>().Alive() is { Enabled: true } widget)
        {
            var rect = widget.LocalRect;
            Vector2 a = Vector2.Transform(new(rect.X, rect.Y), place), b = Vector2.Transform(new(rect.Right, rect.Top), place);
            low = Vector2.Min(low, Vector2.Min(a, b));
            high = Vector2.Max(high, Vector2.Max(a, b));
        }
        IncludeChildren(target, place, ref low, ref high);
    }

    static void IncludeChildren(SceneObject target, in Matrix3x2 place, ref Vector2 low, ref Vector2 high)
    {
        var children = target.Children;
        for (int i = 0; i < children.Count; i++)
            if (children[i].Active) Include(children[i], children[i].FlatPlace() * place, ref low, ref high);
    }
}
