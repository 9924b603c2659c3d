/*
 * Decides when the level has ended and leads from there to an offer or to the loss. Two limits can
 * end it, moves and time, and IsGameEnded joins them.
 */
using System.Collections;

namespace Mirelglow;

public partial class GameLogic
{
    /// <summary>The level may be lost, or an offer to go on is open.</summary>
    [NotStored] public bool checkLoseStarted;
    Timer checkLoseTimer = new();

    public bool IsGameEndedByMoveLimit() => throw new NotImplementedException();
    public bool IsGameEndedByTimeLimit() => throw new NotImplementedException();
    /// <summary>
    /// Either limit is enough. The time limit is not asked when the move limit has already ended
    /// the game.
    /// </summary>
    public bool IsGameEnded() => IsGameEndedByMoveLimit() || IsGameEndedByTimeLimit();
    public void CheckLose() => throw new NotImplementedException();
    public void CheckLoseTimeLimit() => throw new NotImplementedException();
    public virtual IEnumerator CheckLoseCoroutine() => throw new NotImplementedException();
    public void PreLose(Action onIfNotWin) => throw new NotImplementedException();
    public void MayLose(SpellKind spell, Action onNotBuyBooster, Action onBuyBooster) => throw new NotImplementedException();
    public override void Lose(LostCondition lostCondition, Action? closeButtonAction) => throw new NotImplementedException();
    /// <summary>
    /// Puts a fresh timer of 1 in place of the running one, so time already counted is dropped and
    /// repeated calls keep putting the check off.
    /// </summary>
    public void ResetLoseTimer() => checkLoseTimer = new Timer(1);
    public void AddMoves(int movesToAdd) => throw new NotImplementedException();
    public void AddTime(int seconds) => throw new NotImplementedException();
    public void OnNotProcessing() => throw new NotImplementedException();
}
