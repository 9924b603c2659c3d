namespace Mirelglow;

/// <summary>Follows the player's achievements. Not built yet: there are none.</summary>
public static class AchievementsManager
{
    public static void Init(List<AchievementConfig> configs) { }
}

public static class AchievementsSetup
{
    public static List<AchievementConfig> GetConfigs() => [];
}

public abstract class AchievementConfig;
