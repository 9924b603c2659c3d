namespace Mirelglow;

/// <summary>A level's address: its campaign, and its number there from 1.</summary>
public sealed class CampaignLevelIndex(Campaign campaign, int levelIndex)
{
    public Campaign campaign = campaign;
    public int levelIndex = levelIndex;

    /// <summary>The address of a number counted over all campaigns.</summary>
    /// <param name="ingoreLastCampaignSize">Numbers past the end go on counting in the last campaign.</param>
    public static CampaignLevelIndex? GetCampaignLevelIndex(int number, bool ingoreLastCampaignSize = false)
    {
        var last = new CampaignLevelIndex(Campaign.None, number);
        foreach (var campaign in EnumText.Values<Campaign>())
        {
            if (!The.campaigns.HasCampaign(campaign))
            {
                if (The.config.HasFlag(Flag.MapLog))
                    Log.Error($"Campaign {EnumText.Name(campaign)} was not found in array:{EnumText.Values<Campaign>().Count}");
                continue;
            }
            int count = The.campaigns.GetLevelCount(campaign);
            if (number <= count) return new CampaignLevelIndex(campaign, number);
            last = new CampaignLevelIndex(campaign, number);
            number -= count;
        }
        return ingoreLastCampaignSize ? last : null;
    }

    /// <summary>The number counted over all campaigns; 0 when there is none.</summary>
    /// <param name="ignoreOverload">Also for an index past the campaign's end.</param>
    /// <param name="assert">An unknown campaign is an error.</param>
    public static int GetLevelNumber(Campaign campaign, int index, bool ignoreOverload = false, bool assert = true)
    {
        if (!The.campaigns.HasCampaign(campaign))
        {
            if (assert) Log.Error($"No such campaign:{EnumText.Name(campaign)} with index: {index}");
            return 0;
        }
        int count = The.campaigns.GetLevelCount(campaign);
        if (count < index && !ignoreOverload)
        {
            Log.Error($"Wrong level index {index} for campaign {EnumText.Name(campaign)} {count}");
            return 0;
        }
        foreach (var registered in The.campaigns.GetCampaigns())
            if (registered < campaign) index += The.campaigns.GetLevelCount(registered);
        return index;
    }

    public static int GetLevelNumber(LevelConfigAbstract level) =>
        level.levelParameters is { } place ? GetLevelNumber(place.campaign, place.index) : 0;

    public int GetTotalIndex() => GetLevelNumber(campaign, levelIndex);

    public static CampaignLevelIndex? ConvertLevelConfig(LevelConfigAbstract? level)
    {
        if (level != null) return new CampaignLevelIndex(level.levelParameters!.campaign, level.levelParameters.index);
        Log.Error("Level convertion failed - level is null!");
        return null;
    }

    /// <summary>The level before; before a campaign's first the last of the campaign before.</summary>
    public static CampaignLevelIndex? GetPrevLevelIndex(Campaign campaign, int index)
    {
        if (index != 1) return new CampaignLevelIndex(campaign, index - 1);
        var before = The.campaignSetup.GetPrevCampaign(campaign);
        return before == Campaign.None ? null : new CampaignLevelIndex(before, The.campaigns.GetLevelCount(before));
    }

    public static CampaignLevelIndex? GetNextLevelConfig(Campaign campaign, int index) => ConstructCorrectLevelIndex(campaign, index + 1);
    public static CampaignLevelIndex? GetPrevLevelConfig(Campaign campaign, int index) => ConstructCorrectLevelIndex(campaign, index - 1);

    public static CampaignLevelIndex? GetPrevLevelIndex(LevelConfigAbstract level) =>
        GetPrevLevelIndex(level.levelParameters!.campaign, level.levelParameters.index);

    public static CampaignLevelIndex? GetNextLevelConfig(LevelConfigAbstract level) =>
        GetNextLevelConfig(level.levelParameters!.campaign, level.levelParameters.index);

    public static CampaignLevelIndex? GetPrevLevelConfig(LevelConfigAbstract level) =>
        GetPrevLevelConfig(level.levelParameters!.campaign, level.levelParameters.index);

    /// <summary>Brings an index outside its campaign into the one where it belongs; none past the last level.</summary>
    public static CampaignLevelIndex? ConstructCorrectLevelIndex(Campaign campaign, int index) =>
        Construct(campaign, index, staysInside: false);

    /// <summary>The same, but past the end it answers the last level.</summary>
    public static CampaignLevelIndex? ConstructValidLevelIndex(Campaign campaign, int index) =>
        Construct(campaign, index, staysInside: true);

    static CampaignLevelIndex? Construct(Campaign campaign, int index, bool staysInside)
    {
        if (campaign == Campaign.None && index == 0) return null;
        if (campaign > Campaign.None && index == 0)
        {
            campaign = The.campaignSetup.GetPrevCampaign(campaign);
            index = campaign == Campaign.None ? 0 : The.campaigns.GetLevelCount(campaign);
        }
        for (int count; (count = The.campaigns.GetLevelCount(campaign)) < index; index -= count)
        {
            var next = The.campaignSetup.GetNextCampaign(campaign);
            if (next == Campaign.None) return staysInside ? new CampaignLevelIndex(campaign, count) : null;
            campaign = next;
        }
        return new CampaignLevelIndex(campaign, index);
    }

    public override string ToString() => $"{EnumText.Name(campaign)} - #{levelIndex}";
}
