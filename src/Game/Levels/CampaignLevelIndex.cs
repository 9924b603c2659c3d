namespace Mirelglow;

/// <summary>A level's address: its campaign, and its number there from 1.</summary>
public sealed class CampaignLevelIndex(Campaign campaign, int levelIndex)
{
    public Campaign campaign = campaign;
    public int levelIndex = levelIndex;

    /// <summary>The address of a number counted over all campaigns.</summary>
    /// <param name="ingoreLastCampaignSize">Numbers past the end go on counting in the last campaign.</param>
    public static CampaignLevelIndex? GetCampaignLevelIndex(int number, bool ingoreLastCampaignSize = false) => throw new NotImplementedException();

    /// <summary>The number counted over all campaigns; 0 when there is none.</summary>
    public static int GetLevelNumber(Campaign campaign, int index, bool ignoreOverload = false, bool assert = true) => throw new NotImplementedException();
    public static int GetLevelNumber(LevelConfigAbstract level) => throw new NotImplementedException();
    public int GetTotalIndex() => GetLevelNumber(campaign, levelIndex);

    public static CampaignLevelIndex? ConvertLevelConfig(LevelConfigAbstract? level) => throw new NotImplementedException();
    public static CampaignLevelIndex? GetPrevLevelIndex(Campaign campaign, int index) => throw new NotImplementedException();
    public static CampaignLevelIndex? GetPrevLevelIndex(LevelConfigAbstract level) => throw new NotImplementedException();
    public static CampaignLevelIndex? GetNextLevelConfig(Campaign campaign, int index) => ConstructCorrectLevelIndex(campaign, index + 1);
    public static CampaignLevelIndex? GetNextLevelConfig(LevelConfigAbstract level) => throw new NotImplementedException();
    public static CampaignLevelIndex? GetPrevLevelConfig(Campaign campaign, int index) => ConstructCorrectLevelIndex(campaign, index - 1);
    public static CampaignLevelIndex? GetPrevLevelConfig(LevelConfigAbstract level) => throw new NotImplementedException();

    /// <summary>Brings an index outside its campaign into the one where it belongs; none past the last level.</summary>
    public static CampaignLevelIndex? ConstructCorrectLevelIndex(Campaign campaign, int index) => throw new NotImplementedException();
    /// <summary>The same, but past the end it answers the last level.</summary>
    public static CampaignLevelIndex? ConstructValidLevelIndex(Campaign campaign, int index) => throw new NotImplementedException();

    public override string ToString() => $"{EnumText.Name(campaign)} - #{levelIndex}";
}
