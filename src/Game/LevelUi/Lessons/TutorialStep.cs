using System.Numerics;

namespace Mirelglow;

/// <summary>One step of a level's lesson: what it teaches, and which squares it shows and lets move.</summary>
public sealed class TutorialStep : IRecord
{
    [Json] public TutorialKind tutorialKind;
    /// <summary>The booster that a booster lesson asks for.</summary>
    [Json] public SpellKind spellTutorial;
    /// <summary>The lesson's picture is drawn in this colour.</summary>
    [Json] public ColorKind colorKind;
    /// <summary>Where the words stand on the screen.</summary>
    [Json] public Vector2 popupOffset;
    [Json] public List<TutorialRow>? rows;

    /// <summary>None: the step says nothing about the square.</summary>
    public TutorialCell? GetCell(int row, int column) =>
        rows != null && (uint)row < (uint)rows.Count && (uint)column < (uint)rows[row].cells.Count ? rows[row].cells[column] : null;

    public bool IsCellVisible(int row, int column) => GetCell(row, column) is { isVisible: true };
    public bool CanMoveCell(int row, int column) => GetCell(row, column) is { canMove: true };
}

public sealed class TutorialRow : IRecord
{
    [Json] public List<TutorialCell> cells = [];

    public TutorialRow() { }

    public TutorialRow(int columns)
    {
        for (int i = 0; i < columns; i++) cells.Add(new TutorialCell());
    }
}

public sealed class TutorialCell : IRecord
{
    /// <summary>The square stays bright.</summary>
    [Json] public bool isVisible;
    [Json] public bool canMove;
}
