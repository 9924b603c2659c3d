using System.Numerics;

namespace Mirelglow;

/// <summary>Lines below each other. Where there is room for several columns, each quest stands as a whole in the shortest.</summary>
public sealed class QuestColumns : Arranger
{
    public int Columns = 1;
    /// <summary>With its space, and between two lines.</summary>
    public int ColumnWidth = 540, Gap = 4;
    /// <summary>As wide as the columns that are used.</summary>
    public Widget? list;

    protected override void Arrange(List<SceneObject> items)
    {
        float[] depths = new float[Math.Clamp(items.Count(IsTitle), 1, Math.Max(1, Columns))];
        int column = 0;
        foreach (var item in items)
        {
            if (IsTitle(item)) column = Array.IndexOf(depths, depths.Min());
            float height = item.Get<Widget>()?.Height ?? 0;
            Put(item, new((column - (depths.Length - 1) / 2f) * ColumnWidth, -depths[column] - height / 2));
            depths[column] += height + Gap;
        }
        list?.Width = depths.Length * ColumnWidth;
    }

    // Only a quest's title can be pressed.
    static bool IsTitle(SceneObject line) => line.Get<Button>() != null;
}
