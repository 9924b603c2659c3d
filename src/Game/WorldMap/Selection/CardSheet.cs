using System.Numerics;

namespace Mirelglow;

/// <summary>Lays out its cards in the rows that let them be largest in the window; a row that is not full is centred.</summary>
public sealed class CardSheet : ScreenSizeListener
{
    public Vector2 cellSize = new(100);

    /// <summary>What the rest of the screen takes of the interface's width and height.</summary>
    public Vector2 margin = new(12, 200);

    public override void OnResize()
    {
        int count = Owner.Children.Count;
        if (count == 0 || InParents<UiRoot>(inactiveToo: true) is not { } root) return;
        int perRow = Enumerable.Range(1, count).MaxBy(ScaleWith), rows = RowsWith(perRow);
        Owner.LocalScale = new Vector3(ScaleWith(perRow));
        for (int i = 0; i < count; i++)
        {
            int row = i / perRow, inRow = Math.Min(perRow, count - row * perRow);
            Owner.Children[i].LocalPosition = new Vector3(new Vector2(i % perRow - (inRow - 1) / 2f, (rows - 1) / 2f - row) * cellSize, 0);
        }

        int RowsWith(int columns) => (count + columns - 1) / columns;

        float ScaleWith(int columns)
        {
            var room = (root.Size - margin) / (new Vector2(columns, RowsWith(columns)) * cellSize);
            return Math.Min(room.X, room.Y);
        }
    }
}
