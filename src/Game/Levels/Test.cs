namespace Mirelglow;

/// <summary>Moves to play on a level, and what must have become of its squares then.</summary>
public sealed class Test : IRecord
{
    [Json] public int needScores;
    [Json] public List<TestMove> moves = [];
    /// <summary>One for each square of the level's grid.</summary>
    [Json] public List<TestRow> rows = [];
    /// <summary>Seconds.</summary>
    [Json] public int timeLimit = 30;

    public bool Exists() => moves.Count > 0;
}

/// <summary>Two squares to swap, and the seconds to wait afterwards.</summary>
public sealed class TestMove : IRecord
{
    [Json] public Coords? combo1, combo2;
    [Json] public float waitAfter;
}

public sealed class Coords : IRecord
{
    [Json] public int x, y;

    public override string ToString() => $"X: {x}, Y: {y}";
}

public sealed class TestRow : IRecord
{
    [Json] public List<TestCell> cells = [];

    public TestRow() { }

    public TestRow(int columns)
    {
        for (int i = 0; i < columns; i++) cells.Add(new TestCell());
    }
}

/// <summary>What is expected of one square.</summary>
public sealed class TestCell : IRecord
{
    [Json] public TestCellResult result;
    [Json] public ItemKind itemKind;
    [Json] public int lives;
    [Json] public CellKind cellKind;
    [Json] public bool boolean;
}

public enum TestCellResult
{
    None = 0,
    Killed = 1,
    Alive = 2,
    AssertFieldObject = 3,
    CakeLives = 4,
    AssertCellContent = 5,
    AssertCage = 6,
    AssertMovingJelly = 7,
    TornadoSkipMoves = 8,
}
