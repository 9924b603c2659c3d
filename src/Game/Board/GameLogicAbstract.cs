namespace Mirelglow;

/// <summary>The running board, whatever is played on it.</summary>
public abstract class GameLogicAbstract : Component
{
    [NotStored] public int score, oldScores;
    /// <summary>What the finished level took; 0 before.</summary>
    [NotStored] public int completedInMoves, completedInTime;
    [NotStored] public Dictionary<SpellKind, int> usedBoosters = [];
    /// <summary>Played when the game scene is started by itself.</summary>
    public LevelConfigAbstract? DevLevel;

    /// <summary>Whether an open popup may stop the time.</summary>
    public virtual bool CanPopupsPauseGame() => false;

    public static bool GameInProgress() => false;

    public static void Pause() { }
    public static void Unpause() { }
}
