using System.Collections;

namespace Mirelglow;

// A limit has run out: the board comes to rest, may still win, and the player may go on with a booster.
public partial class GameLogic
{
    /// <summary>The level may be lost, or an offer to go on is open.</summary>
    [NotStored] public bool checkLoseStarted;
    Timer checkLoseTimer = new();
    /// <summary>On while the player may go on with a booster.</summary>
    Hold offer;

    public bool IsGameEndedByMoveLimit() => The.level is { IsMoveLimit: true } && moves >= MoveLimit;
    public bool IsGameEndedByTimeLimit() => The.level is { IsTimeLimit: true } && passedTime >= TimeLimit;
    public bool IsGameEnded() => IsGameEndedByMoveLimit() || IsGameEndedByTimeLimit();

    /// <summary>Nothing is decided before a second has passed since input was last held back.</summary>
    public void ResetLoseTimer() => checkLoseTimer = new Timer(1);

    public void CheckLose()
    {
        if (CanLose && IsGameEnded()) StartRoutine(CheckLoseCoroutine());
    }

    public void CheckLoseTimeLimit()
    {
        if (CanLose && IsGameEndedByTimeLimit()) StartRoutine(CheckLoseCoroutine());
    }

    bool CanLose => gameStarted && !gameEnded && !CheatsAi && !checkLoseStarted;

    public virtual IEnumerator CheckLoseCoroutine()
    {
        if (checkLoseStarted) yield break;
        checkLoseStarted = true;
        ResetLoseTimer();
        // Until then a cascade, the water or a booster may still win the level, or bring more moves.
        while (!gameEnded && IsGameEnded() && !(checkLoseTimer.IsEnded && IsAtRestInSight && !boosterAtWork.IsRunning)) yield return null;
        if (gameEnded || !IsGameEnded()) checkLoseStarted = false;
        else if (IsGameEndedByMoveLimit()) PreLose(() => OfferToGoOn(IsGameEndedByMoveLimit, SpellKind.AddMoves, LostCondition.MovesOut));
        else PreLose(() => OfferToGoOn(IsGameEndedByTimeLimit, SpellKind.AddTime, LostCondition.TimeOut));
    }

    /// <summary>The last chance to win.</summary>
    public void PreLose(Action onIfNotWin)
    {
        if (!CheckWin()) onIfNotWin();
    }

    void OfferToGoOn(Func<bool> isOver, SpellKind spell, LostCondition condition)
    {
        MayLose(spell, Decline, GoOn);

        void GoOn() => checkLoseStarted = false;
        void Decline()
        {
            if (gameEnded || !isOver()) GoOn();
            else Lose(condition, null);
        }
    }

    /// <summary>Offers the booster that extends the limit: from the player's stock, else to buy.</summary>
    public virtual void MayLose(SpellKind spell, Action onNotBuyBooster, Action onBuyBooster)
    {
        offer = Matches.Hold(this);
        if (CanCastNow(spell))
            SpellPopup.ShowPopup(spell, AfterOffer);
        else
            BuySpellPopup.ShowPopup(spell, castDialogAfterBuy: false, AfterPurchase, onLose: true);

        void AfterOffer()
        {
            offer.Dispose();
            (IsGameEnded() ? onNotBuyBooster : onBuyBooster)();
        }

        void AfterPurchase()
        {
            offer.Dispose();
            if (gameEnded || !CanCastNow(spell))
            {
                onNotBuyBooster();
                return;
            }
            CastBooster(spell, charged: false);
            onBuyBooster();
        }
    }

    public override void Lose(LostCondition lostCondition, Action? closeButtonAction)
    {
        if (result != null)
        {
            LevelComplete();                                           // whatever door led here, a win stays one
            return;
        }
        if (gameEnded)
        {
            Log.Info("Game already Ended!");
            if (!IngamePopupGeneral.PopupsShown()) LiveLostPopup.ShowPopup(lostCondition, closeButtonAction);
            return;
        }
        if (lostCondition != LostCondition.ManualLost) TakeLife();
        EndPlay();
        gameFinished = true;
        base.Lose(lostCondition, closeButtonAction);
        Music.PlayFanfare(SoundFxManager.instance?.gameFailed);
        DailyQuestHandler.UpdateProgressInDatabase();
        EndCollecting();
        if (LevelFailedPopup.PopupExists()) LevelFailedPopup.ShowPopup(closeButtonAction, lostCondition);
        else LiveLostPopup.ShowPopup(lostCondition, closeButtonAction);
    }

    public void AddMoves(int movesToAdd)
    {
        MoveLimit += movesToAdd;
        Log.Info("Now moves: " + MoveLimit);
        GameGui.Sync();
    }

    public void AddTime(int seconds)
    {
        TimeLimit += seconds;
        Log.Info("Now time: " + TimeLimit);
        GameGui.Sync();
    }

    /// <summary>A board that is ready looks for moves once, and lets a script or the bot play.</summary>
    public void OnNotProcessing()
    {
        if (testRunner.Alive() is { } runner && (runner.WaitAfter() || runner.CheckFinishTest())) return;
        if (!gameEnded) CheckPossibleMovesOnce();
        if (testRunner.Alive()?.RunNextTest() == true || !GlobalSetup.bot || IngamePopupGeneral.PopupsShown()) return;
        if (!IsBotResting) CheckPossibleMoves(forceBest: false);       // it would look and then not move
    }
}
