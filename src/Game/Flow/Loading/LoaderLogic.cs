using System.Globalization;

namespace Mirelglow;

/// <summary>The first screen: it brings up what must stand before the menu, and loads the menu.</summary>
public sealed class LoaderLogic : ScreenFitting
{
    const string NoticeKey = "AdvertisingPermissionChecked";

    sealed class Shared
    {
        public bool WasBlackScreen;
    }

    /// <summary>The menu fades in from black, and clears this.</summary>
    public static bool WasBlackScreen
    {
        get => Host.Current.State<Shared>().WasBlackScreen;
        set => Host.Current.State<Shared>().WasBlackScreen = value;
    }

    public ProgressBar? loading;
    public LabelWidget? loadingAmount;
    /// <summary>Tells once that the game sells things.</summary>
    public SceneObject? advPermissionCheckPopup;
    public LabelWidget? advPermissionCheckPopupText;
    /// <summary>Seconds before the work begins.</summary>
    public float delayBeforeLoading = 1;

    double timeElapsed;
    bool loadStarted;

    public bool IsPermissionChecked { get; private set; }

    protected override void OnSceneStart()
    {
        CommonScript.CreateInstance();
        SetProgress(0);
        Resize();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        timeElapsed += Clock.ScaledDelta;
        if (loadStarted || timeElapsed <= delayBeforeLoading) return;
        loadStarted = true;
        Notifications.Initialize();
        CustomLocalization.Check();
        AllLevels.InitializeLevels();
        advPermissionCheckPopup?.Active = false;
        Log.Info("LOADER : START");
        LoadMenu();
    }

    void LoadMenu()
    {
        AdvertisingPermissionCheck();
        bool isFetching = The.config.useAddressablesSystem;
        Log.Info(isFetching ? "USING ADDRESSBALES 1" : "USING NORMAL SYSTEM 1");
        if (isFetching)
            AssetsDownloader.DownloadByLabel("Scenes", DebugLog, LoadMenuScene);
        else
            LoadMenuScene();
        Resize();
    }

    public static void DebugLog(float progress) => Log.Info("Progress: " + progress.ToString(CultureInfo.InvariantCulture));

    void LoadMenuScene() => The.scenesLogic.LoadScene(SetProgress, "", (int)Scenes.Menu);

    /// <summary>The system has answered a request for a permission. The start goes on without it too.</summary>
    public void PermissionRequestCallback(bool granted) => IsPermissionChecked = true;

    public void SetProgress(float progress)
    {
        loadingAmount?.Text = Utils.Percent(progress);
        loading?.Value = progress;
    }

    /// <summary>The menu does not wait for the player's answer: an unread notice comes again at the next start.</summary>
    public void AdvertisingPermissionCheck()
    {
        if (advPermissionCheckPopup == null) return;
        advPermissionCheckPopupText?.Text = Localization.Format("PurchasesNotice", The.config.appName);
        if (!Store.Has(NoticeKey)) advPermissionCheckPopup.Active = true;
    }

    /// <summary>The notice's button.</summary>
    public void AdvertisingPermissionProceedButton()
    {
        advPermissionCheckPopup!.Active = false;
        Store.Set(NoticeKey, 1);
    }
}
