namespace Mirelglow;

// Counters, so that many can hold the board at once. Whoever raises one lowers it again.
public partial class GameLogic
{
    /// <summary>Holds back the pieces' search for matches.</summary>
    [NotStored] public int locked;
    /// <summary>Refuses touches; clocks and the end of the move wait too.</summary>
    [NotStored] public int inputIsBlocked;
    [NotStored] public int lockedFall;
    [NotStored] public int timerLock;
    /// <summary>No shuffle begins.</summary>
    [NotStored] public int processing;

    public void Lock() => locked++;
    public void Unlock() => locked--;
    public bool IsUnlocked() => locked == 0;

    public void LockFall() => lockedFall++;
    public void UnlockFall() => lockedFall--;
    public bool IsFallLocked() => lockedFall > 0;

    public void LockTimer() => timerLock++;
    public void UnlockTimer() => timerLock--;
    public bool IsTimerLocked() => timerLock > 0;

    public void BlockInput()
    {
        inputIsBlocked++;
        ResetLoseTimer();
    }

    public void UnblockInput()
    {
        inputIsBlocked--;
        if (inputIsBlocked > 0) ResetLoseTimer();
    }

    /// <summary>It is not the player's turn. Whatever waits for the board to rest comes before another move.</summary>
    public bool IsInputLocked() => inputIsBlocked >= 1 || gameEnded || checkLoseStarted || boosterAtWork.IsRunning || !IsReady();

    public void IncProcessing()
    {
        processing++;
        if (LockLog) Log.Info("IncProcessing " + processing);
    }

    public void DecProcessing()
    {
        processing--;
        if (LockLog) Log.Info("DecProcessing " + processing);
        if (!IsProcessing()) ScheduleCheckPossibleMoves();
    }

    public bool IsProcessing() => processing >= 1 && (waterFlow == null || !waterFlow.isReady);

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
