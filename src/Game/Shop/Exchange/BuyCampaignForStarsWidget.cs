namespace Mirelglow;

/// <summary>What a campaign costs in gold, which is shown as stars, and in rubies for what the player lacks of it.</summary>
public sealed class BuyCampaignForStarsWidget : Component
{
    public LabelWidget? campaignPriceLabel, unlockCampaignLabel, buyCampaignLabel;
    public Button? earnStarsButton, unlockCampaignButton, buyCampaignButton;
    [NotStored] public Campaign currentCampaign;

    public static int RubiesFor(int missingGold) => Math.Max(0, missingGold) * The.rubySetup.GetStarsExchangeRate(1);

    public void Sync()
    {
        int needed = The.campaignSetup.GetRequirements(currentCampaign)?.gold ?? 0, owned = The.progress?.GetCurrentGold() ?? 0;
        if (owned < needed) UIUtils.SetEnabled(unlockCampaignButton, false);
        else buyCampaignButton?.Owner.Active = false;
        unlockCampaignLabel?.Text = Localization.Format("unlockCampaignLabel", needed);
        buyCampaignLabel?.Text = Localization.Format("buyCampaignLabel", owned, RubiesFor(needed - owned));
        campaignPriceLabel?.Text = needed + "[star]";
    }
}
