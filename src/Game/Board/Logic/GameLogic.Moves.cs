namespace Mirelglow;

/// <summary>Two neighbours that can be swapped.</summary>
public readonly record struct PossibleMove(CandyObject First, CandyObject Second);

public partial class GameLogic
{
    /// <summary>No move is left although none of the reasons for a shuffle holds: the second time all locks are lifted.</summary>
    [NotStored] public bool forceShuffle;
    [NotStored] public bool possibleMoveCheckedOnce;
    Timer checkMovesTimer = new();
    readonly List<PossibleMove> possibleMoves = [];

    /// <summary>
    /// All swaps, in the order in which the squares are read; one that works from both sides comes twice. The next search
    /// uses the same list.
    /// </summary>
    public List<PossibleMove> GetPossibleMoves(bool checkReady)
    {
        possibleMoves.Clear();
        foreach (var cell in visibleCells)
        {
            if (cell.candy is not { } candy || !candy.CanMoveUser()) continue;
            foreach (var side in Neighbours4)
                if (GetCandy(cell.column + side.x, cell.row + side.y) is { } neighbour && CanCombo(candy, neighbour, checkReady))
                    possibleMoves.Add(new(candy, neighbour));
        }
        return possibleMoves;
    }

    public bool NoMovesFound() => !HasMoves(1);

    /// <summary>Half the search is enough for this: what can be swapped can be swapped from either side.</summary>
    bool HasMoves(int number)
    {
        foreach (var cell in visibleCells)
        {
            if (cell.candy is not { } candy) continue;
            if (GetCandy(cell.column + 1, cell.row) is { } right && CanCombo(candy, right, checkReady: false)) number--;
            if (GetCandy(cell.column, cell.row + 1) is { } below && CanCombo(candy, below, checkReady: false)) number--;
            if (number <= 0) return true;
        }
        return false;
    }

    public int GetComboScore(CandyObject a, CandyObject b) => a.GetEstimatedScore() + b.GetEstimatedScore() + a.GetSwapEstimation(b);

    /// <summary>The first of those that are worth most.</summary>
    public PossibleMove? GetBestMove(List<PossibleMove> hints)
    {
        PossibleMove? best = null;
        int bestScore = int.MinValue;
        foreach (var move in hints)
            if (GetComboScore(move.First, move.Second) is var score && score > bestScore) (best, bestScore) = (move, score);
        return best;
    }

    // Only a hint: it must not change what the board draws next.
    public PossibleMove GetRandomMove(List<PossibleMove> hints) => hints[Rng.Effects.Range(0, hints.Count)];

    /// <summary>Half a second after the end of a move.</summary>
    public void ScheduleCheckPossibleMoves() => (checkMovesTimer, possibleMoveCheckedOnce) = (new Timer(0.5f), false);

    public void CheckPossibleMovesOnce()
    {
        if (possibleMoveCheckedOnce || !checkMovesTimer.IsEnded) return;
        possibleMoveCheckedOnce = true;
        CheckPossibleMoves(forceBest: false);
    }

    /// <summary>Finds the next hint, or that there is no move. Answers whether there is a hint now.</summary>
    public bool CheckPossibleMoves(bool forceBest)
    {
        if (test) return false;
        PossibleMove? before = hint is [var first, var second] ? new(first, second) : null;
        CancelHint();
        CheckBurn();
        if (IsBoosterTutorialActive())
        {
            ResetHintTimer();
            return false;
        }
        if (!IsReady() || IsFallLocked() || WrappedsPendingDestroy() || IsSomethingFalling() || gameEnded)
        {
            Log.Warning("Game is not ready for checking possible moves!");
            ResetHintTimer();
            return false;
        }
        var hints = GetPossibleMoves(checkReady: false);
        if (hints.Count == 0)
        {
            OnNoMoves();
            return false;
        }
        var chosen = ChooseHint(hints, before, forceBest);
        hint.Add(chosen.First);
        hint.Add(chosen.Second);
        if (HintDebug) Log.Info($"Hint count: {hints.Count}, hint: {chosen.First}, {chosen.Second}/{chosen == before}");
        if (!Touches.Any && IsReady()) UpdateHint();
        ProcessAI(hints);
        return true;
    }

    void OnNoMoves()
    {
        if (tutorial!.IsMasking) tutorial.DisableTutorial();
        else if (!IsAtRest || checkLoseStarted) ResetHintTimer();     // which makes it look again
        else if (IsShuffleNeeded())
        {
            SoundUtils.PlaySound(SoundFxManager.instance?.noPossibleMoves);
            Shuffle(ShuffleReason.Lose);
        }
        else if (forceShuffle)
        {
            forceShuffle = false;
            foreach (var cell in visibleCells) cell.candy?.LetGo();
        }
        else forceShuffle = true;
    }

    /// <summary>A board at rest keeps its hint: weighing all moves anew makes garbage.</summary>
    PossibleMove ChooseHint(List<PossibleMove> hints, PossibleMove? before, bool forceBest)
    {
        if (!forceBest && before is { } same && hints.Contains(same)) return same;
        return GlobalSetup.developer || forceBest || tutorial!.IsActive ? GetBestMove(hints)!.Value : GetRandomMove(hints);
    }

    /// <summary>Something in view still moves, or will.</summary>
    public bool IsSomethingFalling()
    {
        foreach (var cell in visibleCells)
        {
            if (cell.candy is not { } candy || !candy.IsLocked() && !WillFall(candy)) continue;
            Log.Info($"Candy can fall down:{cell} {candy.IsLocked()} {candy.CanPossiblyFallDown()} {candy.CanFallDiagonal()}");
            return true;
        }
        return WillGenerate();
    }
}
