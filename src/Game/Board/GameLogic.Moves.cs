/*
 * Finds the swaps that are open to the player, picks hints from them and shuffles when needed.
 * Looking for moves is delayed: ScheduleCheckPossibleMoves sets a timer and clears a flag that
 * marks the check as done. The hint has its own state, a list of pieces with a shown flag and a
 * timer.
 */
namespace Mirelglow;

/// <summary>Two neighbours that can be swapped.</summary>
public readonly record struct PossibleMove(CandyObject First, CandyObject Second);

public partial class GameLogic
{
    /// <summary>The pieces of the present hint: the one to move, then its partner.</summary>
    [NotStored] public List<CandyObject> hint = [];
    [NotStored] public bool hintShow;
    [NotStored] public float hintTimer;
    [NotStored] public bool shuffling, forceShuffle, possibleMoveCheckedOnce, CheatsAi;
    Timer checkMovesTimer = new();

    public List<PossibleMove> GetPossibleMoves(bool checkReady) => throw new NotImplementedException();
    /// <summary>
    /// May answer null, so callers have to handle having no best move. GetRandomMove has no such
    /// answer in its signature.
    /// </summary>
    public PossibleMove? GetBestMove(List<PossibleMove> hints) => throw new NotImplementedException();
    public int GetComboScore(CandyObject a, CandyObject b) => throw new NotImplementedException();
    public PossibleMove GetRandomMove(List<PossibleMove> hints) => throw new NotImplementedException();
    /// <summary>
    /// Timer and flag are set together, since a new delay means that the earlier check no longer
    /// counts. Calling again before 0.5 has passed starts the delay over.
    /// </summary>
    public void ScheduleCheckPossibleMoves() => (checkMovesTimer, possibleMoveCheckedOnce) = (new Timer(0.5f), false);
    public void CheckPossibleMovesOnce() => throw new NotImplementedException();
    /// <summary>Answers whether a hint was chosen.</summary>
    public bool CheckPossibleMoves(bool forceBest) => throw new NotImplementedException();
    public void CheckHintIfUnlocked() => throw new NotImplementedException();
    public void CheckHint() => throw new NotImplementedException();
    public void UpdateHint() => throw new NotImplementedException();
    public void CancelHint() => throw new NotImplementedException();
    /// <summary>
    /// Hides the hint and counts from 0 again, but leaves the pieces in hint as they are.
    /// </summary>
    public void ResetHintTimer() => (hintShow, hintTimer) = (false, 0);
    public float GetDelayBeforeHint() => throw new NotImplementedException();
    /// <summary>
    /// The same for all levels, unlike a delay that would be worked out from the board.
    /// </summary>
    public float GetHintShowTime() => 8;
    public void ProcessAI(List<PossibleMove> hints) => throw new NotImplementedException();
    public bool IsShuffleNeeded() => throw new NotImplementedException();
    public void Shuffle(ShuffleReason shuffleReason) => throw new NotImplementedException();
    public bool EnoughColorsToShuffle() => throw new NotImplementedException();
    public bool IsSomethingFalling() => throw new NotImplementedException();
}
