namespace Mirelglow;

/// <summary>A short cut to the third campaign's map.</summary>
public sealed class GoToCampaignButton : Component, IClickListener
{
    // Asking makes the game remember a campaign, if it has none yet.
    protected override void OnCreated() => The.scenesLogic.GetCurrentWorldMapCampaign();

    public void OnClick() => ProgressLogic.StartCampaign(Campaign.ThirdCampaign);
}
