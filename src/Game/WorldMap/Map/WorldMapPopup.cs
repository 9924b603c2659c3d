namespace Mirelglow;

/// <summary>The levels of a campaign as a popup. This game has maps instead, so each call opens the map.</summary>
public static class WorldMapPopup
{
    public static bool PopupExists() => false;

    public static void ShowPopup(Campaign campaign, Action? onClose) => The.scenesLogic.LoadWorldMapScene(campaign);

    /// <summary>The highest campaign that is open.</summary>
    public static void ShowPopup(Action? onClose) => ShowPopup(ProgressLogic.GetMaxUnlockedCampaign(LevelType.Normal), onClose);
}
