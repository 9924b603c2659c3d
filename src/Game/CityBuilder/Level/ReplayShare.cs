namespace Mirelglow;

/// <summary>
/// A level of a place that the player has left behind yields fewer elements: a tenth less for each place, down to a half.
/// </summary>
public static class ReplayShare
{
    /// <summary>Stands for the whole yield.</summary>
    public const float None = 1;

    /// <summary>In percent, or <see cref="None"/>. The newest place counts once its first level is won.</summary>
    public static float Of(Campaign played)
    {
        if (ProgressLogic.GetMaxUnlockedLevelAndCampaign() is not { } furthest) return None;
        int placesBehind = furthest.campaign - played;
        if (ProgressLogic.GetLevelProgress(furthest.campaign, 1) is not { TimesCompleted: > 0 }) placesBehind--;
        return placesBehind > 0 ? 100 - 10 * Math.Min(placesBehind, 5) : None;
    }

    public static float Of(LevelConfigAbstract? played) => played?.levelParameters is { } place ? Of(place.campaign) : None;

    /// <summary>Rounded down; a single piece stays.</summary>
    public static int Apply(float percent, int count) => count > 1 && percent > None ? (int)(percent * (count / 100f)) : count;
}
