namespace Mirelglow;

/// <summary>Stands the shown goals side by side in one row, smaller when they need more room.</summary>
public sealed class GoalRow : Component
{
    /// <summary>In interface units.</summary>
    public int width = 400, itemWidth = 132;

    // The children that it begins with. Later ones are copies that swell over a goal for a moment, and take no place.
    SceneObject[] panels = [];

    protected override void OnAttached() => panels = [.. Owner.Children];

    public void Arrange()
    {
        int count = 0;
        foreach (var panel in panels)
            if (panel.Active) count += ItemsOf(panel);
        if (count == 0) return;
        float scale = Math.Min(1, width / (float)(count * itemWidth));
        float step = Math.Max(itemWidth, Math.Min(width / count, itemWidth * 1.3f)) * scale;
        float left = -count * step / 2;
        foreach (var panel in panels)
        {
            if (!panel.Active) continue;
            int items = ItemsOf(panel);
            panel.LocalPosition = new(left + items * step / 2, panel.LocalPosition.Y, 0);
            panel.LocalScale = new(scale, scale, 1);
            if (panel.Get<TargetItemsPanel>() is { } list) Spread(list.items, step / scale);
            left += items * step;
        }
    }

    // A list spaces its items for standing alone; here they keep the step of the whole row.
    static void Spread(List<TargetItem> items, float step)
    {
        for (int i = 0; i < items.Count; i++) items[i].Owner.LocalPosition = new((i - (items.Count - 1) / 2f) * step, 0, 0);
    }

    static int ItemsOf(SceneObject panel) => panel.Get<TargetItemsPanel>() is { } list ? Math.Max(list.targetItems.Count, 1) : 1;
}
