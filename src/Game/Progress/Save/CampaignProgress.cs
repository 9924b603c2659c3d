namespace Mirelglow;

/// <summary>What the player has reached in one campaign.</summary>
public sealed class CampaignProgress : IRecord
{
    /// <summary>By the level's index in the campaign, from 1.</summary>
    [Json] public Dictionary<int, LevelProgress> levelProgress = [];
    /// <summary>Only grows.</summary>
    [Json(AlwaysWritten = true)] public int maxUnlockedLevelIndex;

    public void AddKey(int level) => AddKeys(level, 1);
    public void AddKeys(int level, int amount) => GetOrCreate(level).Keys += amount;
    public int GetKeys(int level) => levelProgress.TryGetValue(level, out var progress) ? progress.Keys : 0;

    public bool IsLevelUnlocked(int level) => levelProgress.TryGetValue(level, out var progress) && progress.IsUnlocked;
    public void UnlockLevel(int index) => GetOrCreate(index).UnlockLevel();

    LevelProgress GetOrCreate(int level)
    {
        if (!levelProgress.TryGetValue(level, out var progress))
            levelProgress[level] = progress = new LevelProgress();
        return progress;
    }
}
