/*
 * Gives the achievement kinds their concrete types, which hold data and leave the completion tests
 * to their base classes. Only the campaign one adds a field of its own.
 */
namespace Mirelglow;

/// <summary>All stars of one campaign.</summary>
public sealed class AchievementLevelCompleted : Achievement
{
    [Json] public Campaign campaign;

    public AchievementLevelCompleted() { }
    public AchievementLevelCompleted(string id, Campaign campaign) : base(id) => this.campaign = campaign;
}

public sealed class AchievementPotionCreated : SimpleAchievement
{
    public AchievementPotionCreated() { }
    public AchievementPotionCreated(string id) : base(id) { }
}

public sealed class AchievementSpellCast : SimpleAchievement
{
    public AchievementSpellCast() { }
    public AchievementSpellCast(string id) : base(id) { }
}

public sealed class AchievementWorldMapBoosterCollected : IncrementalAchievement
{
    public AchievementWorldMapBoosterCollected() { }
    /// <summary>
    /// The count starts at 0, so a requiredAmount of 3 is met at 3, and one of 0 at once.
    /// </summary>
    public AchievementWorldMapBoosterCollected(string id, int requiredAmount) : base(id, requiredAmount) { }
}

/// <summary>Named things of the map were tapped.</summary>
public sealed partial class AchievementWorldMapItemInteraction : CheckListAchievement
{
    public AchievementWorldMapItemInteraction() { }
    /// <summary>
    /// Every step starts unmarked. The names become dictionary keys, so a repeated name throws.
    /// </summary>
    public AchievementWorldMapItemInteraction(string id, IEnumerable<string> steps) : base(id, steps) { }
}
