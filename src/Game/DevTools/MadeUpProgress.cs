namespace Mirelglow;

/// <summary>A player who has come some way, to look at what lies there without playing up to it.</summary>
public static class MadeUpProgress
{
    /// <summary>
    /// Makes it the progress of this run, and its save: all levels before this one are won with three stars, and this one is open.
    /// One past the last level is a finished game; false for any further.
    /// </summary>
    public static bool TryReach(int level)
    {
        AllLevels.InitializeLevels();
        var way = The.campaigns.GetAllLevels().ToArray().OfType<LevelConfigAbstract>().Where(config => config.levelParameters!.indexTotal <= level).ToList();
        if (level > way.Count + 1) return false;
        var progress = The.progress = The.setup.CreateDefaultSave();
        foreach (var config in way)
        {
            var place = config.levelParameters!;
            ProgressLogic.UnlockLevel(place.campaign, place.index);
            if (place.indexTotal == level) continue;
            ProgressLogic.SetLevelCompletedRaw(place.campaign, place.index, (int)Math.Ceiling((double)config.GetNeededScoreFor(3)));
            ProgressLogic.SetLevelTimestamp(place.campaign, place.index);
        }
        Saves.SaveToPrefs(progress.GetPackedNiceDescription(), Saves.GetSaveTextAndHash(progress, out string hash), hash);
        return true;
    }
}
