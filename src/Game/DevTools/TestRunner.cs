namespace Mirelglow;

/// <summary>Plays the moves that a level's test lists, and checks what became of the board.</summary>
public sealed class TestRunner : Component
{
    /// <summary>The board is filled.</summary>
    public void ManualStart() { }
    /// <summary>The pause after the last move still runs.</summary>
    public bool WaitAfter() => false;
    /// <summary>All moves are played and the board is checked.</summary>
    public bool CheckFinishTest() => false;
    /// <summary>Plays the next move; false when none is left.</summary>
    public bool RunNextTest() => false;
}
