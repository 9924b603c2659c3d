/*
 * Announces itself to GuiBase on creation and hands over its camera, so that the static side can
 * reach this scene's interface. GuiBase calls back here for block screens, the ban screen and
 * screenshots, and keeps its progress bar in the fields below. It also asks for the notice of full
 * lives when the application pauses or quits.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>The camera and roots of a scene's interface, and the templates of what can cover it.</summary>
[HookOrder(-300)]
public sealed class GuiBasePrefabs : Component
{
    static readonly Vector3 rootPlace = new(5000, 5000, 0);

    public Camera? GuiCamera;
    /// <summary>Above popups and overlays.</summary>
    public UiRoot? uiRoot2D;
    public CanvasScaler? uiRootCanvas;

    public Screenshot? screenShotPopupPrefab;
    [NotStored] public Screenshot? screenShotPopup;
    public PreloadScreen? preloadScreenPrefab;
    public SceneObject? houseAdsPrefabHorizontal, houseAdsPrefabVertical;
    public PermanentBanScreen? permanentBanScreenPrefab;
    public BlockScreen? blockScreenPrefab;
    [NotStored] public BlockScreen? blockScreen;

    public TextAnimation? floatingTextRedPrefab, floatingTextPrefab;
    public ProgressBar? smallProgressBarPrefab;
    /// <summary>
    /// GuiBase makes the bar once and then only switches it on and off; smallProgressBarShown tells
    /// which.
    /// </summary>
    [NotStored] public ProgressBar? smallProgressBar;
    [NotStored] public bool smallProgressBarShown;

    protected override void OnCreated()
    {
        GuiBase.GuiPrefabs = this;
        ManualAwake();
    }

    public void ManualAwake()
    {
        // Without a camera none of the steps below happen, and GuiBase.GuiCamera stays as it was.
        if (GuiCamera == null) return;
        if (uiRoot2D != null) uiRoot2D.Owner.LocalPosition = rootPlace;
        // GuiBase.GuiCamera may call this again when its camera is gone, so the texts listed until
        // then are forgotten here too.
        GuiBase.ResetFloatingTextList();
        PreloadScreen.prefab = preloadScreenPrefab;
        GuiBase.GuiCamera = GuiCamera;
    }

    protected override void OnDestroyed()
    {
        // Another scene's prefabs may have registered before this one is destroyed, and that entry
        // has to stay.
        if (GuiBase.GuiPrefabs is not { } current || current == this) GuiBase.GuiPrefabs = null;
    }

    protected override void OnFrame()
    {
        if (Utils.GetKeyDown(Key.ScrollLock)) TakeScreenshot();
    }

    protected override void OnAppQuit()
    {
        Log.Info("The application quits: asking for the notice of full lives.");
        Integration.NotifyWhenLivesFull(onlyWhenEmpty: false);
    }

    protected override void OnAppPaused(bool paused)
    {
        Log.Info($"The application is paused: {paused}");
        // A paused application may be ended by the system without OnAppQuit, so the notice is
        // asked for here as well. On return the reminders are removed.
        if (paused) Integration.NotifyWhenLivesFull(onlyWhenEmpty: false);
        else Notifications.RemoveReminders();
    }

    /// <summary>In place of the previous one, which fades out.</summary>
    public void SetBlockedScreen()
    {
        if (blockScreenPrefab == null) return;
        // The field holds one screen only: the old one must be stopped before its reference is
        // overwritten, or SetUnBlockedScreen could no longer reach it.
        SetUnBlockedScreen();
        blockScreen = Spawn(blockScreenPrefab);
    }

    public void SetUnBlockedScreen() => blockScreen.Alive()?.StopAnimation();

    public void SetBanScreen()
    {
        // Without a template or an interface to hang it on, the starring scene is loaded instead.
        if (permanentBanScreenPrefab != null && GuiBase.GetPopupParent() is { } parent) AddChild(parent, permanentBanScreenPrefab);
        else The.scenesLogic.LoadStarring();
    }

    public void TakeScreenshot()
    {
        if (!The.setup.allowScreenShots) return;
        // The popup is made on first use and kept for later screenshots; if it can't be made, the
        // call does nothing.
        if (screenShotPopup == null && screenShotPopupPrefab != null && GuiBase.GetPopupParent() is { } parent)
            screenShotPopup = AddChild(parent, screenShotPopupPrefab);
        screenShotPopup.Alive()?.StartScreenshot();
    }
}
