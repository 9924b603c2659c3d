namespace Mirelglow;

public partial class GameLogic
{
    /// <summary>Of the next frame that scores; 1 to <see cref="MaxCombo"/>.</summary>
    [NotStored] public int ScoreMult;
    /// <summary>Frames that have scored in the running chain.</summary>
    [NotStored] public int ComboCount;
    [NotStored] public int lastScoreMultIncreaseFrame;
    /// <summary>Level time at which the multiplier falls back.</summary>
    [NotStored] public float resetScoreMultTime;
    /// <summary>The level has come to rest once.</summary>
    [NotStored] public bool initialReset;
    [NotStored] public int comboId;
    [NotStored] public int nextScoreAction, streakScireAccumulator;

    /// <param name="context">Where the score shows.</param>
    public void AddScore(int scores, SceneObject context, ColorKind colorKind) => throw new NotImplementedException();
    public void AddScoreNoMult(int scores, SceneObject context, ColorKind colorKind, bool useInStreak) => throw new NotImplementedException();
    public void ResetScoreMult() => throw new NotImplementedException();
    public void ScheduleResetScoreMove() => resetScoreMultTime = passedTime + ScoresSetup.ResetComboDelay;
    public void SyncCombo() => GameGui.Sync();

    /// <summary>All that one activation destroys shares an id: a blocker takes one hit for each.</summary>
    public int GenerateComboId() => ++comboId;
}
