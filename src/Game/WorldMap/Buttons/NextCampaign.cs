namespace Mirelglow;

/// <summary>The way on to the map after this one, whether it is reached or not.</summary>
public sealed class NextCampaign : CustomMapButton
{
    public override void OnMouseDownCustom()
    {
        Log.Info("Pressed custom button " + Name);
        ProgressLogic.StartCampaign(The.campaignSetup.GetNextCampaign(The.scenesLogic.GetCurrentWorldMapCampaign()));
    }
}
