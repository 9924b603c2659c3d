namespace Mirelglow;

/// <summary>One campaign as the project configuration tells it.</summary>
public sealed class CampaignConfig : IRecord
{
    [Json] public Campaign campaign;
    [Json] public LevelType type;
    /// <summary>0: as many as <see cref="ProjectConfig.levelCount"/> says.</summary>
    [Json] public int levelCount;
    [Json] public LevelRequirements? requirements;
}

/// <summary>How many levels a campaign has.</summary>
public sealed class CampaignToIntPair : IRecord
{
    [Json] public Campaign key;
    [Json] public int value;
}
