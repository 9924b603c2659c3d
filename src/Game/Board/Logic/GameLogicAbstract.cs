namespace Mirelglow;

/// <summary>The running level, whatever is played on it: its score, moves and time, the boosters used, and what it reports.</summary>
public abstract partial class GameLogicAbstract : Component
{
    /// <summary>Played when the game scene is started by itself.</summary>
    public LevelConfigAbstract? DevLevel;
    [NotStored] public int score;
    /// <summary>The player's best score before this play.</summary>
    [NotStored] public int oldScores;
    [NotStored] public int MoveLimit;
    /// <summary>Seconds, like <see cref="passedTime"/>.</summary>
    [NotStored] public float TimeLimit;
    /// <summary>Runs only while the player could act, and not before the first move.</summary>
    [NotStored] public float passedTime;
    [NotStored] public int moves;
    [NotStored] public bool gameStarted;
    /// <summary>Won or lost; the show may still go on.</summary>
    [NotStored] public bool gameEnded;
    /// <summary>The result stands.</summary>
    [NotStored] public bool gameFinished;
    [NotStored] public int startingRubies;
    /// <summary>Becomes <see cref="dev"/> when the scene is started by itself.</summary>
    public bool cheats;
    /// <summary>A scripted test plays the level.</summary>
    public bool test;
    /// <summary>An advertisement has paid for the next booster.</summary>
    [NotStored] public bool adShown;
    [NotStored] public Dictionary<SpellKind, int> usedBoosters = [];
    public LevelModifierStrategyAbstract? LevelModifierStrategy;
    /// <summary>Performed when the level is won; by default what the level itself gives for this win.</summary>
    public GameActionLevelOnComplete? onComplete;
    /// <summary>What the finished level took; 0 before, and without such a limit.</summary>
    [NotStored] public int completedInMoves, completedInTime;
    /// <summary>Swaps that match nothing are made all the same.</summary>
    [NotStored] public bool dev;

    /// <summary>While held no piece counts as settled.</summary>
    public Holds Pauses { get; } = new("pause");
    public bool Paused => Pauses.Any || GlobalLogic.IsPaused();

    /// <summary>Whether an open popup may stop the time.</summary>
    public abstract bool CanPopupsPauseGame();

    public virtual void CastBooster(SpellKind spell) { }
    public virtual void CastBooster(SpellKind spell, int level) => CastBooster(spell);
    public virtual void UnCastBooster(SpellKind booster) { }

    /// <summary>How many moves or seconds one cast gives.</summary>
    public virtual int GetRewardAmountPerCast(SpellKind kind) => 0;
    public virtual int GetRewardAmountPerCast(SpellKind kind, bool forVideoAds) => 0;
    public virtual void ClearAllBoosters() { }

    /// <summary>A booster waits for its square.</summary>
    public virtual bool AnyBoostersActivated() => false;
    public virtual int GetLeaderboardScores() => score;
    public virtual bool IsSpellNeededNow(SpellKind spell) => IsSpellNeededInLevel(spell);
    public virtual int LeftMoves => MoveLimit - moves;
    /// <summary>Whole seconds, rounded up.</summary>
    public virtual int TimeLeft => (int)MathF.Ceiling(TimeLimit - passedTime);
    public virtual void OnSpellBuy() { }
    public virtual int GetDefualtMusicTrackIndex() => 0;

    /// <summary>How many of a collectible the player had when the level began.</summary>
    public virtual int GetCollectiblesOld(CollectibleKind kind) => 0;

    /// <summary>The booster has had its effect: takes it from the player.</summary>
    public abstract void OnBoosterUsed(SpellKind spellKind);

    public static bool GameInProgress() => The.gameLogicAbstract is { gameStarted: true, gameFinished: false };
}
