namespace Mirelglow;

/// <summary>Runs the menu's scene. Its buttons come once the online services have answered, with a save or with a failure.</summary>
[HookOrder(-100)]
public sealed class MainMenuLogic : Component, IOnlineScreen
{
    const int StoryMilliseconds = 1000;
    readonly GuiStyle developerLine = new();

    /// <summary>Shown until the buttons come.</summary>
    public SceneObject? loading;
    public required MainMenuUi mainMenuButton;
    public List<PrefabConfig> prefabConfig = [];

    /// <summary>The answer has come.</summary>
    [NotStored] public bool loaded;
    bool hasAskedAge;

    public static MainMenuLogic? instance => Current<MainMenuLogic>.Value;
    public static MainMenuLogic? GetInstance() => instance;
    public static void SetInstance(MainMenuLogic? menu) => Current<MainMenuLogic>.Value = menu;

    protected override void OnCreated()
    {
        SetInstance(this);
        Owner.Add<InterfaceZoom>();
        PrefabLibrary.Add(prefabConfig);
        GlobalLogic.CheckGameKind();
        GlobalLogic.ResetPause();
        AllLevels.InitializeLevels();
        mainMenuButton.StartFade();
        loading?.Active = true;
        mainMenuButton.Hide();
    }

    protected override void OnSceneStart()
    {
        StoryManagerAbstract.Trigger(StoryZone.Mainmenu, StoryMilliseconds);
        Music.Play(MusicTrackKind.MainMenu);
        if (GuiBase.screenManager is { } screen) screen.onScreenSizeChanged += ResizeScreen;
        ResizeScreen();
        AskAge(then: Init);
    }

    void AskAge(Action then)
    {
        if (hasAskedAge || !ConfirmAgePopup.PopupExists())
        {
            then();
            return;
        }
        hasAskedAge = true;
        ConfirmAgePopup.ShowPopup(then);
    }

    public void ResizeScreen() => GuiBase.UpdateResizeKoef();

    public void Init()
    {
        IOnlineScreen.Listen(this);
        IntegrationCallbacks.SyncAllLoginButtons = LoginButtons.SyncAllLoginButtons;
        Integration.Init();
        GlobalLogic.ClearTempBoosters();
        // Asking for an advertisement tells its server of the device.
        if (!UserAgreementPopup.PopupExists()) GuiBase.ShowBigHouseAds();
    }

    public void ShowButtons()
    {
        if (loaded || IsDestroyed) return;
        loaded = true;
        loading?.Active = false;
        // After a failure nobody has read the save yet.
        if (The.progress == null) Saves.LoadSaveOrCreateNew();
        // What a server has changed in the configuration is known only now.
        AskAge(then: () => UserAgreementPopup.ShowPopup(() =>
        {
            mainMenuButton.Alive()?.Show();
            LoginButtons.SyncAllLoginButtons();
        }));
    }

    public void OnAuthorizationSuccessSaveReady()
    {
        ShowButtons();
        mainMenuButton.Alive()?.SyncPlayButton();
    }

    public void OnConnectionFailed(string? message) => ShowButtons();
    public void OnFriendsReceived() => GuiBase.UpdateResourceListeners(ResourceType.Friends, "OnFriendsReceived - MainMenuLogic");

    // The menu has nothing to show for these.
    public void OnLoginFailed(string? message) { }
    public void OnLoadFromBackup() { }
    public void OnPaymentSystemInit() { }

    public void ShowMyUIDPopup() => ReportBugPopup.ShowPopup(null);

    // The menu stays as it is under a popup.
    public static void Pause() { }
    public static void Unpause() { }

    protected override void OnFrame()
    {
        GlobalLogic.Cheats();
        if (!GlobalSetup.cheats) return;
        if (Utils.GetKeyDown(Key.F6)) Saves.SaveProgress();
        if (!loaded) return;
        if (Utils.GetKeyDown(Key.F7)) The.scenesLogic.LoadEditorButton();
        if (Utils.GetKeyDown(Key.F8)) The.scenesLogic.LoadUnCheckedLevelButton();
        if (Utils.GetKeyDown(Key.F9)) The.scenesLogic.LoadCheckedLevelButton();
    }

    protected override void OnImmediateGui()
    {
        if (!GlobalSetup.developer) return;
        Gui.Label($"{The.setup.LobbyServerAddress} {Auth.AliasOf(Auth.GetClientUid())}", developerLine);
    }
}
