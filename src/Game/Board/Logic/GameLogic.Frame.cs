using System.Collections;

namespace Mirelglow;

// The order of a frame is the order of play: change it, and cascades end differently.
public partial class GameLogic
{
    /// <summary>The last move's cascade has been brought to its end.</summary>
    [NotStored] public bool afterMoveCalled = true;
    /// <summary>Chocolate that lost a piece does not grow.</summary>
    [NotStored] public bool anyChocolateKilled;
    /// <summary>Squares beside destroyed pieces that still have to hear of it.</summary>
    [NotStored] public HashSet<Cell> killedNeighbours = [];
    [NotStored] public float chocolateNextSpawnTimer;
    /// <summary>Of the level's clocks; a booster halves it.</summary>
    [NotStored] public float timerScale = 1;

    (int, int, int, int, int, int) shownCounts;
    double[] lastLineEffectAtRow = [], lastLineEffectAtColumn = [];

    protected override void OnFrame()
    {
        SyncCounters();
        if (!gameStarted || The.level is not { } level) return;
        if (waterFlow != null && scrollState is ScrollState.WaterDemo or ScrollState.Default or ScrollState.WaterOutro)
            waterFlow.ManualUpdate();
        RunLevelTime();
        if (level.IsChocolateTimer && chocolateNextSpawnTimer > level.ChocolateSpawnDelay)
        {
            chocolateNextSpawnTimer = 0;
            Chocolate.EatNeighnour();
        }
        if (hintShow && hintTimer > GetHintShowTime()) ResetHintTimer();
        Cheats();
        if (!Falls.Any) Fall();
        if (!gameEnded && !Touches.Any && !shuffling && IsReady()) OnStillFrame();
        WatchRest();
    }

    void OnStillFrame()
    {
        if (!afterMoveCalled)
        {
            afterMoveCalled = true;
            AfterMove();
        }
        else if (killedNeighbours.Count > 0 && !WrappedsPendingDestroy()) KillNeighbours();
        if (IsReady()) OnUnlock();
    }

    /// <summary>Most pieces count themselves off after they have scored, so the score's own refresh comes too early for them.</summary>
    void SyncCounters()
    {
        if (IsUnlocked()) lastNumberOfChangeling = changelingPieces.Count;
        var counts = (TotalNoOfJellies, TotalNoOfChocolate, TotalNoOfMovingJellies, TotalNoOfCakes, TotalNoOfCreme, TotalNoOfChangelings);
        if (counts == shownCounts) return;
        shownCounts = counts;
        GameGui.Sync();
    }

    // Time passes only while the player could act.
    void RunLevelTime()
    {
        if (IsTimerLocked() || IngamePopupGeneral.PopupsShown() || IsInputLocked()) return;
        float time = (float)Clock.ScaledDelta * timerScale;
        hintTimer += time;
        PassTime(time);
    }

    /// <summary>The level's own clocks wait for the first move and for the end of a lesson: nobody has to read against them.</summary>
    public void PassTime(float seconds)
    {
        // The multiplier runs out all the same. Its end is a time of the clock that stands still, so that comes nearer.
        if (IsUntouched || tutorial is { IsActive: true }) resetScoreMultTime -= seconds;
        else
        {
            passedTime += seconds;
            chocolateNextSpawnTimer += seconds;
        }
        if (resetScoreMultTime < passedTime) ResetScoreMult();
    }

    /// <summary>Once for each move, on the first frame on which the board stands still.</summary>
    public virtual void AfterMove()
    {
        var streak = scheduledstreakScireAction;
        scheduledstreakScireAction = null;
        streak?.Invoke();
        KillNeighbours();
        CheckBurn();
        if (TotalNoOfMovingJellies > 0) StartRoutine(CheckMovingJelly());
        CheckChocolate();
        CheckWin();
        CheckLose();
        ScheduleResetScoreMove();
        foreach (var cell in visibleCells) cell.candy?.AfterMove();
        ChangeChangelings();
        tutorial!.CheckNextOnCandyMove();
        CheckHintIfUnlocked();
        CheckTargetPieces();
        ScheduleCheckPossibleMoves();
    }

    /// <summary>What happens on every frame on which the board is ready.</summary>
    public void OnUnlock()
    {
        BeginShift();
        if (IsFallLocked()) return;
        if (!initialReset)
        {
            initialReset = true;
            ScheduleResetScoreMove();
        }
        CheckHintIfUnlocked();
        CheckWin();
        CheckLoseTimeLimit();
        CheckLose();                                                   // of two limits an offer extends only one
        OnNotProcessing();
    }

    /// <summary>A piece was destroyed: its four neighbours will hear of it.</summary>
    public void OnNeighbourKilled(int column, int row, int comboId)
    {
        foreach (var side in Neighbours4)
            if (GetCell(column + side.x, row + side.y) is { IsVisible: true } cell) killedNeighbours.Add(cell);
    }

    /// <summary>All squares that wait are hit once, however many pieces died beside them.</summary>
    public void KillNeighbours()
    {
        int id = GenerateComboId();
        if (killedNeighbours.Count == 0) return;
        Cell[] waiting = [.. killedNeighbours];
        foreach (var cell in waiting) cell.OnNeighbourKilled(id);
        killedNeighbours.Clear();
    }

    /// <summary>Every piece in view looks whether it matches.</summary>
    public void CheckBurn()
    {
        foreach (var cell in visibleCells) cell.candy?.CheckBurn(forced: false);
    }

    /// <summary>A wrapped candy has still to explode.</summary>
    public bool WrappedsPendingDestroy()
    {
        foreach (var cell in visibleCells)
            if (cell.candy is WrappedCandy { PendingDestroy: true }) return true;
        return false;
    }

    public IEnumerator CheckMovingJelly()
    {
        while (WrappedsPendingDestroy()) yield return null;
        MovingJelly.CheckMovingJelly();
    }

    public void CheckChocolate()
    {
        if (!anyChocolateKilled && !The.level!.IsChocolateTimer) Chocolate.EatNeighnour();
        anyChocolateKilled = false;
    }

    /// <summary>Finds a jelly that was lost or counted twice.</summary>
    public void CheckJelly()
    {
        int count = 0;
        foreach (var cell in cells)
            if (cell.content is AbstractJelly) count++;
        if (count != TotalNoOfJellies) Log.Error($"{count} {TotalNoOfJellies}");
    }

    /// <summary>Waves on one row or column need half a second between them, and asking counts as one.</summary>
    public bool IsLineEffectAllowed(int column, int row, LineCandyOrientation orientation)
    {
        ref double last = ref orientation == LineCandyOrientation.Horizontal
            ? ref lastLineEffectAtRow[row]
            : ref lastLineEffectAtColumn[column];
        bool isAllowed = last == 0 || Clock.Scaled > last + 0.5;
        last = Clock.Scaled;
        return isAllowed;
    }
}
