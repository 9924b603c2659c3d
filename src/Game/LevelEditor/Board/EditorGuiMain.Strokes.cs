using System.Numerics;

namespace Mirelglow;

// A stroke lasts from a press on the board to its release. It meets each square once, and is one step of the history.
public sealed partial class EditorGuiMain
{
    readonly HashSet<(int Column, int Row)> stroke = [];
    Vector2 strokePoint;
    bool isStrokeInUpperHalf;

    /// <summary>The square whose numbers the side panel shows.</summary>
    (int Column, int Row)? selected;

    CellConfig? SelectedCell => selected is var (column, row) ? level2.GetCell(column, row) : null;

    (int Column, int Row)? SquareAt(Vector2 point)
    {
        var place = (point - boardCorner) / cellSize;
        var (column, row) = ((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y));
        return level2.GetCell(column, row) == null ? null : (column, row);
    }

    void FollowStroke(GuiTouch touch)
    {
        if (touch.HasBegun)
        {
            EndStroke();
            strokePoint = touch.Start;
            isStrokeInUpperHalf = (touch.Start.Y - boardCorner.Y) % cellSize < cellSize / 2;
        }
        if (touch.HasBegun || touch.IsHeld || stroke.Count > 0)
        {
            // A quick hand crosses several squares between two frames.
            int steps = 1 + (int)(Vector2.Distance(strokePoint, touch.Point) / (cellSize / 4));
            for (int step = 0; step <= steps; step++)
                if (SquareAt(Vector2.Lerp(strokePoint, touch.Point, (float)step / steps)) is var (column, row))
                    Meet(column, row, touch.IsRightButton);
            strokePoint = touch.Point;
        }
        if (!touch.IsHeld) EndStroke();
    }

    void EndStroke()
    {
        if (stroke.Count > 0
            && currentMode is not (LevelEditorMode.Shift or LevelEditorMode.Test or LevelEditorMode.Generator or LevelEditorMode.Lives))
            save();
        stroke.Clear();
    }

    void Meet(int column, int row, bool isRightButton)
    {
        bool isFirst = stroke.Count == 0, isNew = stroke.Add((column, row));
        var cell = level2.GetCell(column, row)!;
        switch (currentMode)
        {
            case LevelEditorMode.Teleport: TeleportEditor(cell, column, row, isFirst, isRightButton); break;
            case LevelEditorMode.Palette when isFirst || isNew && palette.Current.CanBeDragged:
                PaintCell(column, row, palette.Current, isRightButton);
                break;
            case LevelEditorMode.Checkpoint when cell.isAvalable: cell.checkpoint = isRightButton ? 0 : selectedCheckpointBrush; break;
            case LevelEditorMode.Lives when isFirst: selected = (column, row); break;
            case LevelEditorMode.Special when isNew: SpecialEditor(cell); break;
            case LevelEditorMode.Tutorial when isNew && cell.isAvalable: TutorialEditor(LessonStep?.GetCell(row, column)); break;
        }
    }

    // The stroke begins at the entrance and carries the exit along.
    void TeleportEditor(CellConfig cell, int column, int row, bool isFirst, bool isRightButton)
    {
        if (isFirst) selected = cell.isAvalable && !isRightButton ? (column, row) : null;
        if (isRightButton) cell.teleport?.Disable();
        else if (isFirst && cell.isAvalable) (cell.teleport ??= new TeleportConfig()).Enable();
        else if (cell.isAvalable && selected != (column, row) && SelectedCell?.teleport is { } teleport)
            (teleport.column, teleport.row) = (column, row);
    }

    void SpecialEditor(CellConfig cell)
    {
        if (isStrokeInUpperHalf) cell.isAvalable ^= true;
        else if (cell.isAvalable) cell.cage ^= true;
        else cell.isPassable ^= true;
    }

    void TutorialEditor(TutorialCell? mask)
    {
        if (mask == null) return;
        if (isStrokeInUpperHalf) mask.isVisible ^= true;
        else mask.canMove ^= true;
    }
}
