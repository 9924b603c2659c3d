namespace Mirelglow;

public partial class GameLogic
{
    /// <summary>Of the next frame that scores; 1 to <see cref="MaxCombo"/>.</summary>
    [NotStored] public int ScoreMult;
    /// <summary>Frames that have scored in the running chain.</summary>
    [NotStored] public int ComboCount;
    /// <summary>Level time at which the multiplier falls back.</summary>
    [NotStored] public float resetScoreMultTime;
    [NotStored] public int comboId;

    FlyingPoints? flyingPoints;
    int lastScoreMultIncreaseFrame;
    /// <summary>The level has come to rest once.</summary>
    bool initialReset;
    int nextScoreAction, streakScireAccumulator;
    /// <summary>Runs at the end of the move.</summary>
    Action? scheduledstreakScireAction;

    /// <summary>A match: each frame that scores counts more than the one before.</summary>
    /// <param name="context">Where the score shows.</param>
    public void AddScore(int scores, SceneObject context, ColorKind colorKind)
    {
        int multiplier;
        if (lastScoreMultIncreaseFrame != Clock.Frame)
        {
            SoundFxManager.instance?.PlayLineBurn(ComboCount);
            multiplier = ScoreMult;
            ComboCount++;
            ScoreMult = Math.Min(ScoreMult + 1, MaxCombo);
            lastScoreMultIncreaseFrame = Clock.Frame;
        }
        else multiplier = Math.Min(ComboCount, MaxCombo);
        AddScoreNoMult(scores * multiplier, context, colorKind, useInStreak: true);
        ScheduleResetScoreMove();
        SyncCombo();
    }

    public void AddScoreNoMult(int scores, SceneObject context, ColorKind colorKind, bool useInStreak)
    {
        if (gameFinished) return;
        if (useInStreak) CountStreak(scores);
        score += scores;
        GameGui.Sync();
        (flyingPoints ??= new(this)).Show(scores, context.Position, colorKind);
        The.gameEventManager.Fire(new GameEventScoreEarned(scores));
    }

    void CountStreak(int scores)
    {
        streakScireAccumulator += scores;
        if (scheduledstreakScireAction != null) return;
        var actions = ScoresSetup.ScoreActions;
        for (; nextScoreAction < actions.Count && actions[nextScoreAction].NeededScores < streakScireAccumulator; nextScoreAction++)
            scheduledstreakScireAction = actions[nextScoreAction].action;
    }

    public void ResetScoreMult()
    {
        if (ScoreMult != 1 || ComboCount != 0)
        {
            (ScoreMult, ComboCount) = (1, 0);
            SyncCombo();
        }
        nextScoreAction = streakScireAccumulator = 0;
    }

    public void ScheduleResetScoreMove() => resetScoreMultTime = passedTime + ScoresSetup.ResetComboDelay;
    public void SyncCombo() => GameGui.Sync();

    /// <summary>All that one activation destroys shares an id: a blocker takes one hit for each.</summary>
    public int GenerateComboId() => ++comboId;
}
