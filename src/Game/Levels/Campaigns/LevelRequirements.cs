namespace Mirelglow;

/// <summary>What opens a level or a campaign.</summary>
public sealed class LevelRequirements : IRecord
{
    [Json] public int ruby;
    /// <summary>After the previous level was completed.</summary>
    [Json] public int hours;
    [Json] public int keys;
    /// <summary>All that were ever earned count, also those spent since.</summary>
    [Json] public int stars;
    [Json] public int gold;
    [Json] public bool prevLevelCompleted, playableOnce;

    public bool IsRuby => ruby > 0;
    public bool IsKeys => keys > 0;
    public bool IsStars => stars > 0;
    public bool IsGold => gold > 0;
    public bool IsTime => hours > 0;
    public bool IsPrevLevelCompletion => prevLevelCompleted;
    public bool isPlayableOnce => playableOnce;
    public bool IsArtifact => false;
    public bool IsFriends => false;
    public bool IsVip => false;

    public int GetRuby() => ruby;
    public int GetKeys() => keys;
    public int GetGold() => gold;
    public ArtifactKind GetArtifact() => ArtifactKind.None;
    public int GetFriends() => 0;

    /// <summary>What is left of the requirement after the stars that the player has spent.</summary>
    public int GetStars()
    {
        if (The.progress == null) Log.Error("The.progress is null, while calculating the amount of needed stars for level");
        int spent = The.progress?.spentStars ?? 0;
        if (stars >= spent) return stars - spent;
        Log.Info("We spent more stars, than level needs, so the requirement will be ZERO");
        return 0;
    }

    /// <summary>The Unix time at which the waiting ends; 0 before the previous level was completed.</summary>
    public long GetTime(Campaign campaign, int index) =>
        GetBeginning(campaign, index) is var completed and not 0 ? completed + hours * 3600 : 0;

    static long GetBeginning(Campaign campaign, int index) => CampaignLevelIndex.GetPrevLevelIndex(campaign, index) is { } before
        ? ProgressLogic.GetLevelProgress(before.campaign, before.levelIndex)?.completionTime ?? 0 : 0;

    /// <summary>Gold and the single play don't count.</summary>
    public bool IsEmpty => ruby <= 0 && hours <= 0 && stars <= 0 && keys <= 0 && !prevLevelCompleted;
    public bool CanSkipToThis => gold <= 0 && keys <= 0 && ruby <= 0 && stars <= 0 && hours < 1;

    public bool IsEqual(LevelRequirements other) =>
        (ruby, hours, keys, stars, gold, prevLevelCompleted, playableOnce)
        == (other.ruby, other.hours, other.keys, other.stars, other.gold, other.prevLevelCompleted, other.playableOnce);

    public override string ToString() => $"Ruby: {ruby}, Hours: {hours}, Keys: {keys}, Stars: {stars}; Gold: {gold}";

    /// <summary>A record that asks only for gold is empty, so it always fits.</summary>
    public bool Fits(Campaign campaign, int index) => IsEmpty
        || (!prevLevelCompleted || FitsLevelCompletion(campaign, index))
        && (!IsTime || FitsTime(campaign, index))
        && (!IsRuby || FitsRuby())
        && (!IsGold || FitsGold())
        && (!IsKeys || FitsKeys(campaign, index))
        && (!IsStars || FitsStars());

    public bool Fits(LevelConfigAbstract level) => Fits(level.levelParameters!.campaign, level.levelParameters.index);

    /// <summary>A campaign's requirements are those of its first level.</summary>
    public bool Fits(Campaign campaign) => Fits(campaign, 1);

    public bool FitsLevelCompletion(Campaign campaign, int index) =>
        CampaignLevelIndex.GetPrevLevelConfig(campaign, index) is { } before
            && ProgressLogic.IsLevelCompleted(before.campaign, before.levelIndex);

    /// <summary>Before the very first level there is nothing to wait for.</summary>
    public bool FitsTime(Campaign campaign, int index) =>
        CampaignLevelIndex.GetPrevLevelIndex(campaign, index) == null
            // Whole seconds are stored, and the last one must have passed.
            || GetBeginning(campaign, index) is var completed and not 0
                && Timestamp.OfUnix(completed).IsOver(TimeSpan.FromHours(hours) + TimeSpan.FromSeconds(1));

    public bool FitsRuby() => Wealth.Get(WealthType.RUBIES) >= ruby;
    public bool FitsGold() => The.progress?.GetCurrentGold() >= gold;
    public bool FitsKeys(Campaign campaign, int index) => ProgressLogic.GetKeys(campaign, index) >= keys;
    public bool FitsStars() => ProgressLogic.GetSpendableStars() >= GetStars();
    public bool FitsArtifact() => false;
    public bool FitsVip() => false;
    public bool FitsFriends() => false;
}
