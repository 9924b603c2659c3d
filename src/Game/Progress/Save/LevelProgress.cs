namespace Mirelglow;

public enum LevelStatus { Unknown = 0, Locked = 1, Unlocked = 2, Completed = 3 }

/// <summary>What the player has reached on one level.</summary>
public sealed class LevelProgress : IRecord
{
    /// <summary>The best score.</summary>
    [Json(IsCount = true)] public int MaxScores;
    [Json(IsCount = true)] public int TimesFailed, TimesCompleted, Keys;
    [Json] public LevelStatus state;
    /// <summary>The most stars; none on levels that only keys or locks have touched.</summary>
    [Json(IsCount = true)] public int? stars;
    /// <summary>Unix seconds of the first win.</summary>
    [Json] public long completionTime;

    public LevelProgress() { }

    public LevelProgress(int maxScores, int stars)
    {
        MaxScores = maxScores;
        this.stars = stars;
    }

    public bool StarsInitialized => stars != null;
    public bool IsUnlocked => state is LevelStatus.Unlocked or LevelStatus.Completed;
    public bool IsLocked => !IsUnlocked;
    public bool IsCompleted => MaxScores > 0 || state == LevelStatus.Completed;

    public void UnlockLevel()
    {
        if (state != LevelStatus.Completed) state = LevelStatus.Unlocked;
    }
}
