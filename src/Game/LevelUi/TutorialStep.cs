using System.Numerics;

namespace Mirelglow;

/// <summary>One step of a level's tutorial: what it teaches, and which squares it shows and lets move.</summary>
public sealed class TutorialStep : IRecord
{
    [Json] public TutorialKind tutorialKind;
    /// <summary>The booster that a booster tutorial asks for.</summary>
    [Json] public SpellKind spellTutorial;
    [Json] public ColorKind colorKind;
    [Json] public Vector2 popupOffset;
    [Json] public List<TutorialRow>? rows;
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
