namespace Mirelglow;

/// <summary>The way to the interface of whatever scene is open.</summary>
public static partial class GuiBase
{
    public static void ResizeScreen() { }

    /// <summary>Hides what lies over the scene; the action follows when it is gone.</summary>
    public static void HideUI(Action? finished) => finished?.Invoke();
    public static void UnhideUI(Action? finished, bool checkPopups) => finished?.Invoke();

    /// <summary>The maker's own full-screen advertisement, when there is one.</summary>
    public static void ShowBigHouseAds() { }

    /// <summary>A guided lesson allows presses on what it shows only.</summary>
    public static bool IsUIInputAllowedForElement(string element) => true;

    public static void GiftResponsePopups(GiftResponse gift, List<GiftResponse> gifts, Action? onClose) => onClose?.Invoke();

    /// <summary>The way into a level. Without a start popup it begins at once.</summary>
    public static void TryShowDifficultySelectorPopup(CampaignLevelIndex? place, bool loadMenuOnCancel, Action? onClose)
    {
        if (place != null && ProgressLogic.GetLevelConfig(place.campaign, place.levelIndex) is { } level) The.scenesLogic.LoadLevel(level);
        else if (loadMenuOnCancel) The.scenesLogic.LoadMenu();
    }
}
