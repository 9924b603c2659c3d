using System.Numerics;

namespace Mirelglow;

/// <summary>
/// Stacks the children that have something to show, each as high as its widget, and lets the frame round them follow:
/// a popup has no gap where a part is missing. In a wide window they may stand in several columns.
/// </summary>
public sealed class PopupRows : Component
{
    /// <summary>None: the rows only keep to the middle.</summary>
    public Widget? frame;
    /// <summary>The buttons on the frame's lower edge: they stand below the column that takes the rest.</summary>
    public SceneObject? foot;
    /// <summary>Room for the ribbon above, for the buttons below, and between two rows.</summary>
    public int top = 124, bottom = 104, gap = 14;

    /// <summary>
    /// From left to right and from above: the rows of each column by name, with a bar between two columns. One without names
    /// takes all others, as in "Plan | | Friends". Empty is one column, and leaves the frame's width alone.
    /// </summary>
    public string columns = "";
    /// <summary>Columns begin at one height; otherwise each keeps to the middle.</summary>
    public bool fromTop;
    /// <summary>Room between two columns, and beside the outer ones.</summary>
    public int between = 36, beside = 62;

    string shownColumns = "";
    string[][] names = [[]];
    int frameWidth;

    protected override void OnEnabled() => Arrange();
    protected override void OnLateFrame() => Arrange();

    public void Arrange()
    {
        if (columns != shownColumns) ReadColumns();
        int width = -between, height = 0;
        for (int column = 0; column < names.Length; column++)
        {
            var size = Measure(column);
            if (size.Height == 0) continue;
            width += size.Width + between;
            height = Math.Max(height, size.Height);
        }
        float middle = (frame != null ? bottom - top : 0) / 2f, left = -width / 2f;
        for (int column = 0; column < names.Length; column++)
        {
            var size = Measure(column);
            if (size.Height == 0) continue;
            Place(column, left + size.Width / 2f, middle + (fromTop ? height : size.Height) / 2f);
            if (foot != null && names[column].Length == 0) MoveTo(foot, foot.LocalPosition with { X = left + size.Width / 2f });
            left += size.Width + between;
        }
        if (frame == null) return;
        if (frame.Height != top + height + bottom) frame.Height = top + height + bottom;
        if (columns != "" && frame.Width != width + 2 * beside) frame.Width = width + 2 * beside;
    }

    void ReadColumns()
    {
        if (frame != null && shownColumns == "") frameWidth = frame.Width;
        else if (frame != null && columns == "") frame.Width = frameWidth;
        shownColumns = columns;
        names = Array.ConvertAll(columns.Split('|'), static column => column.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        foreach (string name in names.SelectMany(static column => column))
            if (Owner.Child(name) == null) Log.Error($"No row '{name}' for the columns '{columns}'.", this);
    }

    (int Width, int Height) Measure(int column)
    {
        int width = 0, height = 0;
        for (int i = 0; i < Count(column); i++)
        {
            if (Shown(column, i) is not { } row) continue;
            width = Math.Max(width, row.Width);
            height += row.Height + (height > 0 ? gap : 0);
        }
        return (width, height);
    }

    void Place(int column, float x, float y)
    {
        for (int i = 0; i < Count(column); i++)
        {
            if (Shown(column, i) is not { } row) continue;
            MoveTo(row.Owner, row.Owner.LocalPosition with { X = x, Y = y - row.Height / 2f });
            y -= row.Height + gap;
        }
    }

    static void MoveTo(SceneObject part, Vector3 place)
    {
        if (part.LocalPosition != place) part.LocalPosition = place;
    }

    int Count(int column) => names[column].Length > 0 ? names[column].Length : Owner.Children.Count;

    // An empty list has no height, and an empty widget only holds the place for its children.
    Widget? Shown(int column, int i)
    {
        var row = names[column].Length > 0 ? Owner.Child(names[column][i]) : Owner.Children[i];
        if (row is not { Active: true } || names[column].Length == 0 && IsNamed(row.Name)) return null;
        if (row.Get<Widget>() is not { Height: > 0 } widget) return null;
        if (widget is not EmptyWidget) return widget;
        for (int child = 0; child < row.Children.Count; child++)
            if (row.Children[child].Active) return widget;
        return null;
    }

    bool IsNamed(string row)
    {
        foreach (string[] column in names)
            if (Array.IndexOf(column, row) >= 0) return true;
        return false;
    }
}
