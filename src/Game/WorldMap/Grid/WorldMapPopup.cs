namespace Mirelglow;

/// <summary>The one way to a campaign's levels: a popup with a grid of them where the scene lists one, else the campaign's map.</summary>
public sealed class WorldMapPopup : IngamePopup
{
    public required WorldMapSimpleScript worldMapSimple;

    public static bool PopupExists() => PopupManager.PopupExists<WorldMapPopup>();

    /// <summary>The highest campaign that is open.</summary>
    public static void ShowPopup(Action? onClose) => ShowPopup(ProgressLogic.GetMaxUnlockedCampaign(LevelType.Normal), onClose);

    public static void ShowPopup(Campaign campaign, Action? onClose)
    {
        if (PrefabLibrary.GetPopupIfAny<WorldMapPopup>() is not { } popup)
        {
            The.scenesLogic.LoadWorldMapScene(campaign);
            return;
        }
        The.scenesLogic.SetCurrentCampaign(campaign);
        popup.onClose = onClose;
        popup.Init();
        popup.SetCampaign(campaign);
        popup.StartAnimation();
    }

    public override bool AutofocusSetFromCode() => true;
    public void Init() => worldMapSimple.Init();
    public void SetCampaign(Campaign campaign) => worldMapSimple.SetCampaign(campaign);
}
