using System.Collections;

namespace Mirelglow;

// After the last goal: a moment of joy, the specials that are left, and a line candy for each move that was saved.
public partial class GameLogic
{
    const int MostBonusCandies = 27, SecondsPerBonusCandy = 3, PointsPerSavedMove = 50;
    const int MostScans = 1000;
    const double SecondsBeforeCheer = 0.55, SecondsBeforeResult = 0.5;
    const int MillisecondsBeforeSkip = 1000;

    // Bonus candies come faster and faster.
    const double FirstBonusPause = 0.1, NextBonusPause = 0.75;

    // Many colours let few new lines form, so the crash of the specials comes to an end.
    const int LeastColoursOfCrash = 5, MostColoursOfCrash = 6;
    const double SecondsOfUsualCrash = 5;

    /// <summary>Saved moves; 0 on levels without a move limit.</summary>
    [NotStored] public int movesLeftBeforeWin;
    /// <summary>Between the water's last way and the result.</summary>
    [NotStored] public float levelFinishTimer = 1;
    RoutineHandle winSequence;

    /// <summary>Wins the level when all goals are met.</summary>
    public bool CheckWin()
    {
        if (!gameStarted || gameEnded || CheatsAi || !IsWin()) return false;
        Win();
        return true;
    }

    public override void Win()
    {
        if (gameEnded) return;
        base.Win();
        EndPlay();
        if (offer.IsOn) IngamePopupGeneral.CloseAll();
        movesLeftBeforeWin = SavedMoves;
        KeepResult();
        GameGui.Sync();
        winSequence = StartRoutine(WinRoutine());
    }

    /// <summary>Decided. Whatever waited for the player's next touch is put away, for none follows.</summary>
    void EndPlay()
    {
        gameEnded = true;
        tutorial?.End();
        if (AnyBoostersActivated()) Disarm();
        CandyObjectTouch.UnselectCandy(this);
        CancelHint();
    }

    IEnumerator WinRoutine()
    {
        Utils.SetTimeScale(GlobalSetup.GetTimeScale());
        BoosterPanel.DisableAllButtons();
        GameGui.DisableGameUI(this);
        yield return Wait.For(SecondsBeforeCheer);
        if (!SoundUtils.IsVoicesMuted()) SoundUtils.PlaySound(SoundFxManager.instance?.gameGoalComplete);
        if (GameGui.instance?.TaskCompleteEffect.Alive() is { } effect)
        {
            effect.Active = true;
            using (Pauses.Hold(this)) yield return Wait.ForReal(taskCompleteEffectWaitTime);
            UIUtils.SetTimeout(OfferSkip, MillisecondsBeforeSkip);
            effect.Active = false;
        }
        SetNumberOfColours(Math.Max(The.level!.numberOfColours, LeastColoursOfCrash));
        while (!IsAtRest) yield return null;
        yield return WaitForCrash();
        yield return BonusRoutine();
        while (!IsAtRest) yield return null;                           // between two steps of a cascade it only looks so
        yield return Wait.For(SecondsBeforeResult);

        if (waterReachedFinish)
        {
            LevelShiftSpeed += 10;
            scrollState = ScrollState.WaterOutro;
            StartRoutine(ShiftLevel());
            yield return Wait.For(levelFinishTimer);
        }
        LevelComplete();
    }

    /// <summary>What is left of moves or time turns into specials, which go off a handful at a time.</summary>
    IEnumerator BonusRoutine()
    {
        int bonus = CountBonusCandies();
        while (bonus >= 1)
        {
            while (!IsAtRest) yield return null;                       // a blast may have left no candy to turn into a special
            int placed = 0;
            for (double pause = FirstBonusPause; placed < MostBonusCandies && bonus > 0; pause *= NextBonusPause)
            {
                if (PickPlainCandy() is not { } victim) break;
                SpendBonusTime();
                bonus--;
                placed++;
                CountSavedMoves(Math.Min(SavedMoves, 1), victim);
                MakeMove();
                PlaceBonusCandy(victim);
                yield return Wait.For(pause);
            }
            if (placed == 0) break;
            yield return WaitForCrash();
        }
    }

    int CountBonusCandies() =>
        The.level!.IsMoveLimit ? LeftMoves
        : The.level.IsTimeLimit ? TimeLeft / SecondsPerBonusCandy
        : 0;

    void SpendBonusTime()
    {
        if (The.level is not { IsTimeLimit: true, IsMoveLimit: false }) return;
        passedTime += SecondsPerBonusCandy;
        if (TimeLeft < SecondsPerBonusCandy) passedTime += TimeLeft;
    }

    void PlaceBonusCandy(NormalCandy victim)
    {
        var cell = victim.Cell!;
        var colour = victim.Color;
        victim.MakeWay();
        cell.AddLineCandy(colour, orientation: (LineCandyOrientation)RandomRange(0, 2));
    }

    /// <summary>Sets off the specials that are left, one after another. What a goal wants to be seen stays.</summary>
    public IEnumerator WaitForCrash()
    {
        if (winTargets.Exists(static target => target.winCondition == WinCondition.ShowTargetItems)) yield break;
        double start = Clock.Scaled;
        int colours = The.level!.numberOfColours;
        bool hasExploded = ExplodeOne();
        int scans = 1;
        while (true)
        {
            double overtime = Clock.Scaled - start - SecondsOfUsualCrash;
            if (overtime > 0)
            {
                double haste = Math.Min(Math.Pow(1.05, overtime), 100);
                Utils.SetTimeScale(GlobalSetup.GetTimeScale());
                SetNumberOfColours(Math.Min(MostColoursOfCrash, colours + (int)haste / 4));
            }
            yield return null;
            if (!IsReady()) continue;
            if (!hasExploded || scans >= MostScans) break;
            hasExploded = ExplodeOne();
            scans++;
        }
        Utils.SetTimeScale(GlobalSetup.GetTimeScale());
        SetNumberOfColours(colours);
        CheckPossibleMoves(forceBest: false);
    }

    bool ExplodeOne()
    {
        foreach (var cell in visibleCells)
            if (cell.CanExplode && cell.candy is { } candy && candy.CanExplode())
            {
                candy.BurnCoroutine(scores: true, lineBurn: false, GenerateComboId());
                return true;
            }
        return false;
    }

    void OfferSkip()
    {
        if (gameFinished || GameGui.instance?.skipButton.Alive() is not { } button) return;
        button.OnClick.Set(SkipWinSequence);
        button.Owner.Active = true;
    }

    /// <summary>The player has seen enough.</summary>
    public void SkipWinSequence()
    {
        if (gameFinished) return;
        winSequence.Stop();
        Utils.SetTimeScale(GlobalSetup.GetTimeScale());
        Whole.Hold(this);                                              // for good: the board stays as it is
        Pauses.Hold(this);
        Log.Info("====>>> Got Score::" + score);
        Log.Info("====>>> Moves left::" + movesLeftBeforeWin);
        LevelComplete();
        Log.Info("====>>> Final Score::" + score);
    }

    int SavedMoves => The.level!.IsMoveLimit ? Math.Max(0, LeftMoves) : 0;

    /// <summary>They count the same, whether the player watches what becomes of them or skips it.</summary>
    void CountSavedMoves(int moves, NormalCandy? place) => AddScoreNoMult(
        moves * PointsPerSavedMove, place?.Owner ?? Owner, place?.Color ?? ColorKind.None, useInStreak: false);
}
