namespace Mirelglow;

public partial class GameLogic
{
    /// <summary>Side by side without a wall between.</summary>
    public bool AreNeighbours(CandyObject a, CandyObject b)
    {
        if (a.Cell is not { } first || b.Cell is not { } second) return false;
        if (first.row == second.row && Math.Abs(first.column - second.column) == 1)
            return !(first.column < second.column ? first : second).wall;
        if (first.column == second.column && Math.Abs(first.row - second.row) == 1)
            return !(first.row < second.row ? first : second).wallHorizontal;
        return false;
    }

    /// <summary>Whether the player may swap the two.</summary>
    public bool CanCombo(CandyObject a, CandyObject b, bool checkReady) =>
        AreNeighbours(a, b) && a.CanMoveUser() && b.CanMoveUser()
        && (The.level!.ignoreComboOnMove || a.CanCombo(b, checkReady) || b.CanCombo(a, checkReady));

    /// <summary>Exchanges the squares of two pieces to see what would be. A second call brings back what is.</summary>
    public void SpawnCandyTemp(CandyObject a, CandyObject b)
    {
        (a.Cell, b.Cell) = (b.Cell, a.Cell);
        a.Cell!.candy = a;
        b.Cell!.candy = b;
    }

    /// <summary>Moves and time are left, and the level is being played.</summary>
    public bool CanMove()
    {
        var level = The.level!;
        if (level.IsMoveLimit && LeftMoves < 1 || level.IsTimeLimit && TimeLeft < 1) return false;
        return CheatsAi || gameStarted && !gameEnded;
    }

    /// <summary>Makes the player's move. False when it is none, and nothing has changed.</summary>
    public bool Swap(CandyObject a, CandyObject b)
    {
        if (IsInputLocked()) return false;
        if (CanCombo(a, b, checkReady: true) && CanMove())
        {
            MakeMove();
            var ways = new Stack<Hold>([Matches.Hold(this), Matches.Hold(this)]);
            Exchange(a, b, () =>
            {
                ways.Pop().Dispose();
                CheckActivate(a, b);
            });
            return true;
        }
        if (!dev || GlobalSetup.bot) return false;
        Exchange(a, b, null);
        return true;
    }

    static void Exchange(CandyObject a, CandyObject b, Action? onReady)
    {
        Cell first = a.Cell!, second = b.Cell!;
        a.SetReadyFalse();
        b.SetReadyFalse();
        a.ForgetWay();
        b.ForgetWay();
        a.ClearCell();
        b.ClearCell();
        a.SetCell(second, onReady, CandyObject.MovementKind.Fly);
        b.SetCell(first, onReady, CandyObject.MovementKind.Fly);
    }

    /// <summary>Counts a move.</summary>
    public void MakeMove()
    {
        var level = The.level!;
        tutorial!.ClearTutorialFade();
        KillNeighbours();
        afterMoveCalled = false;
        TutorialScreen.CloseTutorialPopup();
        CancelHint();
        moves++;
        TakeLife();
        TimeLimit += level.addTimeForEveryMove;
        if (!gameFinished && Shared.PlayerMove is { } listeners && level.levelParameters is { } place)
            listeners(place.campaign, place.index, TimesCompleted(level), moves);
        ResetHintTimer();
        GameGui.Sync();
    }

    /// <summary>A swapped piece has arrived; with the second one the swap takes effect.</summary>
    public void CheckActivate(CandyObject a, CandyObject b)
    {
        if (!a.IsUnlockedAndReadyInProgress() || !b.IsUnlockedAndReadyInProgress()) return;
        if (!a.ActivateOnSwap(b) && a != null && b != null) b.ActivateOnSwap(a);
        if (a != null) a.CheckBurn(forced: true);
        if (b != null) b.CheckBurn(forced: true);
    }

    /// <summary>A second tap on a bomb sets it off where it stands. That is no move.</summary>
    public bool ExplodeOnSpot(Cell cell)
    {
        // Others may fall meanwhile, but what has taken hold of the board counts on the bomb staying.
        if (gameEnded || shuffling || boosterAtWork.IsRunning || offer.IsOn) return false;
        if (cell.candy is not { } candy || candy.IsLocked() || !candy.CanExplodeOnSpot() || !cell.CanExplode) return false;
        TakeLife();
        candy.BurnCoroutine(scores: true, lineBurn: false, GenerateComboId());
        tutorial!.CheckNextOnCandyMove();
        afterMoveCalled = false;
        TutorialScreen.CloseTutorialPopup();
        return true;
    }
}
