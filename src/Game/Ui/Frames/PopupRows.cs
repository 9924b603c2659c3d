namespace Mirelglow;

/// <summary>
/// Stacks the children that have something to show, each as high as its widget, and lets the frame round them follow:
/// a popup has no gap where a part is missing.
/// </summary>
public sealed class PopupRows : Component
{
    /// <summary>None: the rows only keep to the middle.</summary>
    public Widget? frame;
    /// <summary>Room for the ribbon above, for the buttons below, and between two rows.</summary>
    public int top = 124, bottom = 104, gap = 14;

    protected override void OnEnabled() => Arrange();
    protected override void OnLateFrame() => Arrange();

    public void Arrange()
    {
        var rows = Owner.Children;
        int height = -gap;
        for (int i = 0; i < rows.Count; i++)
            if (Shown(rows[i]) is { } row) height += row.Height + gap;
        float y = (height + (frame != null ? bottom - top : 0)) / 2f;
        for (int i = 0; i < rows.Count; i++)
        {
            if (Shown(rows[i]) is not { } row) continue;
            var place = rows[i].LocalPosition with { Y = y - row.Height / 2f };
            if (rows[i].LocalPosition != place) rows[i].LocalPosition = place;
            y -= row.Height + gap;
        }
        if (frame != null && frame.Height != top + height + bottom) frame.Height = top + height + bottom;
    }

    // An empty widget only holds the place for its children.
    static Widget? Shown(SceneObject row)
    {
        if (!row.Active || row.Get<Widget>() is not { } widget) return null;
        if (widget is not EmptyWidget) return widget;
        for (int i = 0; i < row.Children.Count; i++)
            if (row.Children[i].Active) return widget;
        return null;
    }
}
