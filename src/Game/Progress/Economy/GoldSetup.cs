namespace Mirelglow;

/// <summary>What won levels are worth.</summary>
public static class GoldSetup
{
    /// <summary>Rubies by level: once, and for every win.</summary>
    public static readonly IReadOnlyDictionary<Campaign, lfloat>
        RubyRewardForMissionOnce = ForEachCampaign(new qfloat(1, 2, 0)),
        RubyRewardForMissionEveryWin = ForEachCampaign(new qfloat(1, 1, 0));

    static Dictionary<Campaign, lfloat> ForEachCampaign(lfloat reward) =>
        new Campaign[] { Campaign.FirstCampaign, Campaign.SecondCampaign, Campaign.ThirdCampaign, Campaign.FourthCampaign, Campaign.Update }
            .ToDictionary(campaign => campaign, _ => reward);

    /// <summary>In all, for so many stars; a better win gives the difference.</summary>
    public static int GetRubyRewardForCompletion(int stars) => stars is >= 1 and <= 3 ? stars * 5 + 5 : 0;
}
