using System.Numerics;

namespace Mirelglow;

// Which squares can be moved, and which stay bright.
public partial class Tutorial
{
    // Without the template of the fade a lesson darkens nothing.
    static bool HasFade => GamePrefabs.instance?.tutorialFade != null;

    UiTutorialFade? Fade => (Board.UiTutorialFade ??= InChildren<UiTutorialFade>(inactiveToo: true)).Alive();

    public bool CanMoveCell(Cell cell) => currentStep is not { } step || step.CanMoveCell(cell.row, cell.column) || !HasFade;
    public bool IsCellVisible(Cell cell) => currentStep is not { } step || step.IsCellVisible(cell.row, cell.column) || !HasFade;

    /// <returns>Whether any square can be moved.</returns>
    bool MaskBoard()
    {
        bool isLocked = AwaitsBooster, anyAvailable = false;
        Vector2 topLeft = default, bottomRight = default;
        foreach (var cell in Board.cells)
        {
            if (isLocked) cell.SetTutorial(canMove: false, visible: false);
            else cell.SetTutorial(CanMoveCell(cell), IsCellVisible(cell));
            anyAvailable |= cell.IsAvailable;
            if (!cell.IsInView) continue;
            // The view of a high level, or of one with water, has its middle on the followed row.
            var place = cell.localPosition + Vector3.UnitY * (Board.scrollState == ScrollState.None ? 0 : Board.followRow);
            topLeft = new(Math.Min(topLeft.X, place.X), Math.Max(topLeft.Y, place.Y));
            bottomRight = new(Math.Max(bottomRight.X, place.X), Math.Min(bottomRight.Y, place.Y));
        }
        Fade?.Sync(topLeft, bottomRight);
        DarkenGaps();
        return anyAvailable;
    }

    void FreeBoard()
    {
        foreach (var cell in Board.cells) cell.SetTutorial(canMove: true, visible: true);
    }

    /// <summary>Outside the board's frame the scenery stays as dark as round it, also behind a bright flower.</summary>
    void DarkenGaps()
    {
        foreach (var cell in Board.cells)
        {
            if (cell.tutorialFade != null || Board.IsAvailableForCorners(cell.column, cell.row)) continue;
            cell.SetFade(true);
            UiTutorialFade.PutBehindFrame(cell.tutorialFade);
        }
    }

    /// <summary>The player has moved: everything is free and bright again.</summary>
    public void ClearTutorialFade()
    {
        FreeBoard();
        StopFinger();
        Fade?.Disable();
    }
}
