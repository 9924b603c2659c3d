namespace Mirelglow;

/// <summary>The choice among campaigns. Without its popup the map of the highest open one is shown.</summary>
public static class CampaignSelectionScreen
{
    public static bool PopupExists() => false;

    public static void ShowPopup(Campaign campaign, Action<Campaign>? onChosen, Action? onClose) => ProgressLogic.StartMaxCampaign();
}
