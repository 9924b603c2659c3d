namespace Mirelglow;

public abstract partial class GameLogicAbstract
{
    /// <summary>The player has unlocked it, and the level has the limit that it would extend.</summary>
    public virtual bool IsSpellNeededInLevel(SpellKind spell) => spell switch
    {
        SpellKind.TimeFreeze or SpellKind.AddTime => The.levelAbstract is { IsTimeLimit: true },
        SpellKind.AddMoves => The.levelAbstract is { IsMoveLimit: true },
        _ => true,
    } && The.spellSetup.IsSpellUnlocked(spell);

    public virtual bool CanCastNow(SpellKind spell) => The.spellSetup.IsSpellUnlocked(spell) && GlobalLogic.GetBoosterCount(spell) >= 1;

    public int UsedBoostersCount => usedBoosters.Values.Sum();

    /// <summary>Nothing was done in the level yet, so it can be left free of cost.</summary>
    public bool IsUntouched => !gameEnded && !hasBegun;

    bool hasBegun;

    /// <summary>The player has paid a life for this try. A win gives it back.</summary>
    [NotStored] public bool hasTakenLife;

    /// <summary>
    /// The level begins with the first thing that the player does in it, and not before: looking is free, by whatever door one leaves.
    /// What the try costs is settled here, once.
    /// </summary>
    public void TakeLife()
    {
        if (hasBegun || gameEnded) return;
        hasBegun = true;
        if (The.gameKind != GameKind.Campaign || Wealth.HasUnlimitedLives()) return;
        hasTakenLife = Wealth.Consume(WealthType.LIVES, 1, TransactionType.SpendLife);
    }

    /// <summary>Counts and reports a booster.</summary>
    /// <param name="fromTemp">It was one of those given for this level.</param>
    public virtual void OnBoosterUsed(SpellKind booster, bool fromTemp)
    {
        string name = EnumText.Name(booster);
        StatisticCollector.SendEventHit("Booster", name, "Used", 1);
        ActivateBooster.CollectBoosterStat(The.levelAbstract, name, 1, GlobalLogic.GetBoosterCount(booster),
            score, 0, 0, 0, fromTemp, BoosterSource.Unknown);
        usedBoosters[booster] = usedBoosters.GetValueOrDefault(booster) + 1;
        TakeLife();
        IntegrationCallbacks.UpdateBoosterButton(booster);
    }

    /// <summary>Runs the callback once after so many seconds of game time.</summary>
    public void Invoke(Action callback, float delay) => CallLater(callback, delay);

    public virtual void Lose(LostCondition lostCondition, Action? afterLoseAction)
    {
        KeepEffort();
        GlobalLogic.UpdateTimesFailed(lostCondition, score);
        if (The.gameKind == GameKind.Campaign)
            ReportResult(stars: 0, EnumText.Name(lostCondition), win: false, ProgressLogic.IsLevelCompleted(The.levelAbstract));
    }

    public virtual void Win()
    {
        KeepEffort();
        (onComplete.Alive() ?? new GameActionLevelOnComplete()).Perform(GameAction.Hash("level", The.levelAbstract));
    }

    void KeepEffort()
    {
        completedInMoves = The.levelAbstract is { IsMoveLimit: true } ? moves : 0;
        completedInTime = The.levelAbstract is { IsTimeLimit: true } ? (int)passedTime : 0;
    }

    protected void ReportResult(int stars, string comment, bool win, bool wasCompleted)
    {
        int rubies = Wealth.Get(WealthType.RUBIES);
        LevelStat.CollectLevelStat(The.levelAbstract, score, stars, comment, win, wasCompleted, UsedBoostersCount,
            startingRubies, rubies - startingRubies, rubies, completedInMoves, completedInTime);
    }
}
