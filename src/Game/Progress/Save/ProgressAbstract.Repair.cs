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
            int highest = 0;
            var toUnlock = new List<int>();
            foreach (var (index, level) in progress.levelProgress.ToArray())
            {
                if (level.state != LevelStatus.Completed) continue;
                highest = Math.Max(highest, index);
                if (isCounted && levelCount <= index)
                {
                    if (The.campaignSetup.GetNextCampaign(campaign) is var next and not Campaign.None) opened.Add(next);
                }
                else if (ProgressLogic.OpensByItself(campaign, index + 1))
                    toUnlock.Add(index + 1);
            }
            if (isCounted) toUnlock.AddRange(Enumerable.Range(1, Math.Min(highest, levelCount)));
            foreach (int index in toUnlock)
            {
                if (progress.IsLevelUnlocked(index)) continue;
                Log.Info("Unlocking: " + index);
                progress.UnlockLevel(index);
            }
        }
        foreach (var campaign in opened)
            if (ProgressLogic.GetRequirements(campaign, 1).IsEmpty) GetCampaignProgress(campaign).UnlockLevel(1);
    }
}
