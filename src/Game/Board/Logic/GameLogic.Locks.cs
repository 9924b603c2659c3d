namespace Mirelglow;

// What pieces, boosters and lessons hold while they are at work.
public partial class GameLogic
{
    public GameLogic()
    {
        Action blocked = () => { if (Touches!.Any) ResetLoseTimer(); };
        Action arranged = () => { if (!IsProcessing()) ScheduleCheckPossibleMoves(); };
        Action<Component> freed = static owner => (owner as CandyObject)?.DieIfDue();
        Whole = new("board") { Changed = blocked + arranged };
        Matches = new("matches", Whole) { Freed = freed };
        Pieces = new("pieces") { Freed = freed };
        Falls = new("falls", Whole);
        NewFalls = new("new falls", Falls);
        Touches = new("touches", Whole) { Changed = blocked };
        Clocks = new("clocks", Whole);
        Shuffles = new("shuffles", Whole) { Changed = arranged };
    }

    /// <summary>All but the single pieces: nothing happens that the holder does not do.</summary>
    public Holds Whole { get; }
    /// <summary>The pieces' search for matches. A piece that holds it can't die meanwhile. Runs that melt together hold only their own.</summary>
    public Holds Matches { get; }
    /// <summary>Each piece for itself: it can't die and does not fall.</summary>
    public Holds Pieces { get; }
    public Holds Falls { get; }
    /// <summary>Nothing begins to fall. What is in the air falls on, and new pieces follow it.</summary>
    public Holds NewFalls { get; }
    /// <summary>Those of the player. Clocks and the end of the move wait too.</summary>
    public Holds Touches { get; }
    public Holds Clocks { get; }
    /// <summary>No shuffle begins.</summary>
    public Holds Shuffles { get; }

    Holds[] AllHolds => [Whole, Matches, Pieces, Falls, NewFalls, Touches, Clocks, Shuffles];

    /// <summary>What somebody holds now.</summary>
    public IEnumerable<Holds> Held => AllHolds.Where(static holds => holds.Any);

    public void Lock() => Matches.Hold(null);
    public void Unlock() => Matches.LetGo();
    public bool IsUnlocked() => !Matches.Any;

    public void LockFall() => Falls.Hold(null);
    public void UnlockFall() => Falls.LetGo();
    /// <summary>Also by a death, which holds only what has not begun to fall.</summary>
    public bool IsFallLocked() => NewFalls.Any;

    public void LockTimer() => Clocks.Hold(null);
    public void UnlockTimer() => Clocks.LetGo();
    public bool IsTimerLocked() => Clocks.Any;

    public void BlockInput() => Touches.Hold(null);
    public void UnblockInput() => Touches.LetGo();

    /// <summary>It is not the player's turn. Whatever waits for the board to rest comes before another move.</summary>
    public bool IsInputLocked() => Touches.Any || gameEnded || checkLoseStarted || boosterAtWork.IsRunning || !IsReady();

    public void IncProcessing() => Shuffles.Hold(null);
    public void DecProcessing() => Shuffles.LetGo();
    public bool IsProcessing() => Shuffles.Any && (waterFlow == null || !waterFlow.isReady);

    /// <summary>No piece in view is on its way.</summary>
    public bool AreAllReady()
    {
        foreach (var cell in visibleCells)
            if (cell.candy is { Ready: false }) return false;
        return true;
    }

    /// <summary>Every piece in view has settled. Empty squares don't count, nor does what lies out of view.</summary>
    public bool IsReady()
    {
        if (Paused || gameFinished) return false;
        for (int row = minVisibleRow; row <= maxVisibleRow; row++)
            for (int column = 0; column < Columns; column++)
                if (cells[row, column].candy is { } candy && (!candy.IsUnlockedAndReadyInProgress() || candy.CanFallDown()))
                    return false;
        return true;
    }
}
