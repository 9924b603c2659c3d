namespace Mirelglow;

/// <summary>The way back to the map before this one.</summary>
public sealed class PrevCampaign : CustomMapButton
{
    public override void OnMouseDownCustom()
    {
        Log.Info("Pressed custom button " + Name);
        WorldMapPopup.ShowPopup(The.campaignSetup.GetPrevCampaign(The.scenesLogic.GetCurrentWorldMapCampaign()), null);
    }
}
