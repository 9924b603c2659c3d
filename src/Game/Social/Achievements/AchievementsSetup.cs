namespace Mirelglow;

/// <param name="achievement">A save that has no record yet gets a copy of this one. From then on the saved targets hold.</param>
/// <param name="unlockedBy">It begins when that one is completed; without one, with the game.</param>
public sealed record AchievementConfig(Achievement achievement, string? unlockedBy = null)
{
    public string id => achievement.id!;

    public string GetTitleKey() => $"achievement.{id}.title";
    public string GetDescriptionKey() => $"achievement.{id}.description";
    public override string ToString() => $"id: {id}, unlockedBy: {unlockedBy}";
}

/// <summary>All achievements of the game.</summary>
public static class AchievementsSetup
{
    const int Campaigns = 18;

    /// <summary>Ids of things on the maps, by the number of their list. Saves hold them, so even a misspelt one stays.</summary>
    static readonly IReadOnlyDictionary<int, string[]> thingsToTap = new Dictionary<int, string[]>
    {
        [1] = ["world1_butterfly", "world1_car"],
        [2] = ["world2_flower", "world2_kettle", "world2_mug", "world2_water", "world4_window"],
        [3] = ["wordl3_lamp", "world3_1", "world3_lamp_desk"],
        [4] = ["world4_pillow", "world4_tv"],
        [5] = ["world5_1"],
        [6] = ["world6_lamp"],
        [8] = ["world8_1", "world8_2"],
        [9] = ["world9_1", "world9_stage"],
        [10] = ["world10_1", "world10_sand"],
        [16] = ["world16_1"],
        [17] = ["world17_1", "world17_pillow"],
    };

    public static IReadOnlyList<AchievementConfig> GetConfigs() =>
    [
        new(new AchievementWorldMapBoosterCollected("birdie", 1)),
        new(new AchievementWorldMapBoosterCollected("falcon_eye", 5)),
        new(new AchievementWorldMapBoosterCollected("hawk_eye", 10)),
        new(new AchievementWorldMapBoosterCollected("eagle_eye", 25)),
        new(new AchievementPotionCreated("bubble_wizard")),
        new(new AchievementSpellCast("magic_managed")),
        .. ForEachCampaign(number => new AchievementLevelCompleted($"all_star_{number}", (Campaign)number)),
        .. ForEachCampaign(number =>
            new AchievementWorldMapItemInteraction($"tap_happy_{number}", thingsToTap.GetValueOrDefault(number, []))),
    ];

    static IEnumerable<AchievementConfig> ForEachCampaign(Func<int, Achievement> make) =>
        Enumerable.Range(1, Campaigns).Select(number => new AchievementConfig(make(number)));
}
