namespace Mirelglow;

public abstract partial class ProgressAbstract
{
    /// <summary>Opens what should be open: an update may have added levels behind finished ones, or changed what they ask for.</summary>
    public void UnlockNewLevels()
    {
        if (The.config.levelCountDict is not { } levelCounts)
        {
            Log.Error("The.config.levelCountDict is null");
            return;
        }
        var opened = new List<Campaign>();
        foreach (var (campaign, progress) in ProgressByCampaign.ToArray())
        {
            bool isCounted = levelCounts.TryGetValue(campaign, out int levelCount);
            int[] won = [.. progress.levelProgress.Where(level => level.Value.state == LevelStatus.Completed).Select(level => level.Key)];
            // The last level leads on to the next campaign, each other one to the level behind it.
            int[] before = isCounted ? Array.FindAll(won, index => index < levelCount) : won;
            if (before.Length < won.Length && The.campaignSetup.GetNextCampaign(campaign) is var next and not Campaign.None)
                opened.Add(next);
            var toUnlock = before.Select(index => index + 1).Where(index => ProgressLogic.OpensByItself(campaign, index)).ToList();
            if (isCounted) toUnlock.AddRange(Enumerable.Range(1, Math.Min(won.Append(0).Max(), levelCount)));
            foreach (int index in toUnlock)
            {
                progress.maxUnlockedLevelIndex = Math.Max(progress.maxUnlockedLevelIndex, index);
                if (progress.IsLevelUnlocked(index)) continue;
                Log.Info("Unlocking: " + index);
                progress.UnlockLevel(index);
            }
        }
        foreach (var campaign in opened)
            if (ProgressLogic.GetRequirements(campaign, 1).IsEmpty) GetCampaignProgress(campaign).UnlockLevel(1);
    }
}
