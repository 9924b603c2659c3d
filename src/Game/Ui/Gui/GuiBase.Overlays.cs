namespace Mirelglow;

// What covers the screen for a while, and the interface making room for it.
public static partial class GuiBase
{
    const float ProgressFadeSeconds = 0.3f;
    const double SecondsOfHiding = 0.12;

    /// <summary>The interface is on its way out. Guided lessons wait for its end.</summary>
    public static bool uiHidden => Clock.Real < Shared.HiddenUntil;
    public static bool IsInterfaceHeld => Shared.Interface.Any;

    /// <summary>What lies over the scene makes room as long as anybody holds it: see <see cref="InterfaceZoom"/>.</summary>
    public static Hold HideUI(Component? owner)
    {
        Shared.HiddenUntil = Clock.Real + SecondsOfHiding;
        return Shared.Interface.Hold(owner);
    }

    /// <summary>Takes all input while the game waits, such as for an advertisement.</summary>
    public static void SetBlockedScreen() => GuiPrefabs?.SetBlockedScreen();
    public static void SetUnBlockedScreen() => GuiPrefabs?.SetUnBlockedScreen();
    public static void SetBanScreen() => GuiPrefabs?.SetBanScreen();
    public static void TakeScreenshot() => GuiPrefabs?.TakeScreenshot();

    /// <summary>The maker's own full-screen advertisement, when there is one.</summary>
    public static void ShowBigHouseAds()
    {
        if (!HouseAdsManager.HasServer || HouseInterstitialKit.instance != null || GuiPrefabs is not { } prefabs) return;
        var (wide, tall) = (prefabs.houseAdsPrefabHorizontal.Alive(), prefabs.houseAdsPrefabVertical.Alive());
        if ((ScreenSizeListener.IsWide() ? wide ?? tall : tall ?? wide) is { } template) Spawn(template);
        else Log.Info("No templates of house advertisements are set.");
    }

    public static void ShowProgress()
    {
        if (GuiPrefabs is not { } prefabs) return;
        if (prefabs.smallProgressBar == null && GetPopupParent() is { } parent && ProgressTemplate(prefabs) is { } template)
            prefabs.smallProgressBar = AddChild(parent, template);
        if (prefabs.smallProgressBar.Alive() is { } bar && !prefabs.smallProgressBarShown)
        {
            prefabs.smallProgressBarShown = bar.Owner.Active = true;
            TweenAlpha.Begin(bar.Owner, ProgressFadeSeconds, 1).from = 0;
        }
        SetProgress(0);
    }

    static ProgressBar? ProgressTemplate(GuiBasePrefabs prefabs) =>
        GuiSettings.instance?.smallProgressBarPrefab.Alive() ?? prefabs.smallProgressBarPrefab.Alive();

    /// <param name="progress">0 to 1. The first call only shows the bar.</param>
    public static void SetProgress(float progress)
    {
        if (GuiPrefabs is { smallProgressBarShown: true } prefabs && prefabs.smallProgressBar.Alive() is { } bar) bar.Value = progress;
        else if (SmallProgressBarExists())
        {
            Log.Info("Showing gui progress on value:" + progress);
            ShowProgress();
        }
    }

    /// <summary>The bar is not there yet and can be made.</summary>
    public static bool SmallProgressBarExists() =>
        GuiPrefabs is { smallProgressBarShown: false } prefabs && prefabs.smallProgressBar == null && ProgressTemplate(prefabs) != null;

    public static void HideProgress()
    {
        if (GuiPrefabs is not { smallProgressBarShown: true } prefabs || prefabs.smallProgressBar.Alive() is not { } bar) return;
        prefabs.smallProgressBarShown = bar.Owner.Active = false;
    }
}
