using System.Collections;

namespace Mirelglow;

// One rule for all that takes hold of the whole board: a booster, a shuffle, the offer of more moves and the show after a
// win each begin only when the board is at rest, and keep it busy until they are done.
public partial class GameLogic
{
    /// <summary>Nothing on a sound board takes so long without a piece coming, going or changing its square.</summary>
    const float StuckSeconds = 10;

    /// <summary>The pieces have looked for runs since the last of them moved.</summary>
    bool hasLookedAtRest;
    float secondsWithoutChange;
    bool wasFreed;

    /// <summary>
    /// Nothing more will happen by itself. <see cref="IsReady"/> is less: it also holds between two steps of a cascade,
    /// while water runs and while a shuffle has the pieces.
    /// </summary>
    public bool IsAtRest => hasLookedAtRest && IsStill();

    bool IsWaterRunning => waterFlow is { isReady: false };

    bool IsStill()
    {
        if (Matches.Any || IsFallLocked() || Touches.Any || shuffling || IsWaterRunning) return false;
        if (!gameEnded && (!afterMoveCalled || killedNeighbours.Count > 0)) return false;
        return IsReady() && !WrappedsPendingDestroy() && AreAllReady() && !CanAnythingFall();
    }

    /// <summary>Ends early with the level. Under a popup the player would miss what follows.</summary>
    IEnumerator WaitForRest()
    {
        while (!gameEnded && !IsAtRestInSight) yield return null;
    }

    bool IsAtRestInSight => IsAtRest && !IngamePopupGeneral.PopupsShown();

    /// <summary>A piece has come, gone or changed its square.</summary>
    public void OnPieceChanged() => (hasLookedAtRest, secondsWithoutChange) = (false, 0);

    void WatchRest()
    {
        if (!IsStill())
        {
            hasLookedAtRest = false;
            WatchStuck();
            return;
        }
        (secondsWithoutChange, wasFreed) = (0, false);
        if (hasLookedAtRest) return;
        // A run that waited for a piece which then fell past it has not looked again, and the hint may have fallen apart.
        hasLookedAtRest = true;
        CheckBurn();
        if (hint is not [var first, var second] || !CanCombo(first, second, checkReady: false)) ResetHintTimer();
    }

    // The last resort against a hold that never ends: the player must not sit before a board that can't move.
    void WatchStuck()
    {
        bool isExcused = Paused || gameFinished || IsWaterRunning || IngamePopupGeneral.PopupsShown();
        secondsWithoutChange = isExcused ? 0 : secondsWithoutChange + (float)Clock.ScaledDelta;
        if (secondsWithoutChange < StuckSeconds) return;
        Log.Error($"The board is stuck: {string.Join("; ", Held)}; shuffling: {shuffling}", this);
        secondsWithoutChange = 0;
        if (!wasFreed) Free();
        else if (gameEnded) LevelComplete();
        else Lose(LostCondition.NoPossibleMoves, null);
    }

    void Free()
    {
        wasFreed = true;
        boosterAtWork.Stop();
        shuffleStrategy!.StopAllRoutines();
        foreach (var candy in Stage.FindAll<CandyObject>()) candy.BreakFree();
        foreach (var held in AllHolds) held.LetAllGo();
        BoosterPanel.EnableAllButtons();
    }
}
