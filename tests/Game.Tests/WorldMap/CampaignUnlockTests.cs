namespace Mirelglow.Tests;

public class CampaignUnlockTests
{
    [TestCase(40, 30, 100, 50, true, 60, 50, Description = "rubies come first")]
    [TestCase(0, 30, 100, 50, true, 100, 20)]
    [TestCase(0, 30, 100, 12, true, 64, 0, Description = "two rubies for each missing gold")]
    [TestCase(0, 30, 35, 12, false, 35, 12), TestCase(40, 0, 39, 0, false, 39, 0), TestCase(0, 0, 100, 50, false, 100, 50)]
    public void A_campaign_is_paid_for_once(int rubyPrice, int goldPrice, int rubies, int gold, bool opens, int rubiesLeft, int goldLeft)
    {
        using var host = Travel.Open("Map1", reached: 1);
        The.config.campaignInfo[Campaign.SecondCampaign].requirements = new LevelRequirements { ruby = rubyPrice, gold = goldPrice };
        Wealth.Set(WealthType.RUBIES, rubies);
        The.progress!.bonusGold = gold;
        CampaignUnlockPopup.ShowPopup(Campaign.SecondCampaign, null, null, forced: true);
        var popup = host.UntilPopup<CampaignUnlockPopup>();
        int rechecks = 0;
        for (int press = 0; press < 2; press++) popup.BuyCampaign(() => rechecks++);
        Assert.That((ProgressLogic.IsCampaignUnlocked(Campaign.SecondCampaign), rechecks,
            Wealth.Get(WealthType.RUBIES), The.progress.GetCurrentGold()),
            Is.EqualTo((opens, opens ? 1 : 0, rubiesLeft, goldLeft)));
    }
}
