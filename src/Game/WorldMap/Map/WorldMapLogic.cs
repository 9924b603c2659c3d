namespace Mirelglow;

/// <summary>
/// Runs a map's scene, and is the top of the interface that lies over it. It is created after all else in the scene,
/// for the story hears of the map at that moment and reaches for its parts.
/// </summary>
[HookOrder(1000)]
public partial class WorldMapLogic : Component, IOnlineScreen
{
    const int SaleMilliseconds = 1600, StoryMilliseconds = 500;

    sealed class Listeners
    {
        public Action<Campaign, int>? WorldMapShow, WorldMapShowLocal, PressPlay;
    }

    static Listeners Heard => Host.Current.State<Listeners>();

    /// <summary>The map is set up: its campaign, and the next level's total number.</summary>
    public static event Action<Campaign, int> OnWorldMapShow { add => Heard.WorldMapShow += value; remove => Heard.WorldMapShow -= value; }

    /// <summary>
    /// The same with the next level's number within the campaign, one past its last while the next campaign is untouched.
    /// </summary>
    public static event Action<Campaign, int> OnWorldMapShowLocal
    {
        add => Heard.WorldMapShowLocal += value;
        remove => Heard.WorldMapShowLocal -= value;
    }

    /// <summary>The play button: the campaign and number of the level that it starts.</summary>
    public static event Action<Campaign, int> OnPressPlay { add => Heard.PressPlay += value; remove => Heard.PressPlay -= value; }

    /// <summary>Back to the menu, and on to the next level.</summary>
    public Button? Close, PlayButton;

    /// <summary>Shows all stars that the player has earned.</summary>
    public LabelWidget? starAmountText;
    public MailTutorialBubble? mailTutorialBubble;

    /// <summary>For a scene that shows its levels in a grid.</summary>
    public WorldMapSimpleScript? worldMapSimpleScript;
    public DailyQuestPopupButton? dailyQuestPopupButton;

    /// <summary>Laid over the interface before the story hears of the map.</summary>
    public SceneObject? tutorialOverlayPrefab;
    public List<PrefabConfig> prefabConfig = [];
    public LevelModifierStrategyAbstract? LevelModifierStrategy;

    /// <summary>The buttons count wins instead of stars.</summary>
    public bool multipleLevelDifficulties;

    [NotStored] public Campaign currentCampaign;

    /// <summary>The play button answers. The story switches it off for a while.</summary>
    [NotStored] public bool activeClickable = true;

    /// <summary>The one that the map was set up for.</summary>
    ProgressAbstract? shownProgress;

    /// <summary>None without a map.</summary>
    public static WorldMapLogic? instance => Current<WorldMapLogic>.Value;
    public static WorldMapLogic? GetInstance() => instance;

    public static void SetInstance(WorldMapLogic? logic) => Current<WorldMapLogic>.Value = logic;

    /// <summary>None where the levels stand in a grid instead.</summary>
    public CampaignMapEngine? CampaignsMap => CampaignMapEngine.instance;

    /// <summary>The level to win next, wherever it lies; the last one when all are won.</summary>
    public static CampaignLevelIndex? NextLevel =>
        ProgressLogic.GetFirstNotCompletedUnlockedLevel(LevelType.Normal) ?? ProgressLogic.GetCurrentLevelAndCampaign();

    protected override void OnAttached() => SetInstance(this);

    protected override void OnCreated()
    {
        StrayPresses.Watch(Owner.Add<InterfaceZoom>());
        GlobalLogic.CheckGameKind();
        GlobalLogic.ResetPause();
        PrefabLibrary.Add(prefabConfig);
        AllLevels.InitializeLevels();
        Music.Play(MusicTrackKind.Map);
        LevelButtonNew.ClearFriendsOnMap();
        IOnlineScreen.Listen(this);
        Integration.Init();
        GlobalLogic.ClearTempBoosters();
        shownProgress = Saves.LoadSaveOrCreateNew();
        AchievementsManager.Init(AchievementsSetup.GetConfigs());
        Close?.OnClick.Set(Leave);
        if (PlayButton != null) SetPlayHandler(PlayButton);
        else Log.Error("No play button for autoFocus!");
        The.levelAbstract ??= ProgressLogic.GetNextUnlockedLevel();
        SetCurrentCampaign(The.scenesLogic.GetCurrentWorldMapCampaign());
        if (GuiBase.screenManager is { } screen) screen.onScreenSizeChanged += ResizeScreen;
        starAmountText?.Text = Localization.Format("youHaveStars", ProgressLogic.GetTotalStars());
        if (tutorialOverlayPrefab != null && GuiBase.UIRoot2D is { } root) AddChild(root.Owner, tutorialOverlayPrefab);
        Announce();
    }

    protected override void OnSceneStart()
    {
        if (CampaignsMap is { } map)
        {
            map.SetCollider();
            HideUnusedScrollBars(map.mapScrollType);
        }
        ResizeScreen();
        ScrollToNextLevel();
        AddFriendsToMap();
        IntroPopup.ShowPopup();
        StartRoutine(OpeningRoutine());
        UIUtils.SetTimeout(static () => SpecialSaleManager.Trigger(SpecialSaleZone.WORLDMAP), SaleMilliseconds, "ShowWorldMapSpecialSale");
        StoryManagerAbstract.Trigger(StoryZone.Worldmap, StoryMilliseconds);
        if (The.config.HasFlag(Flag.DailyQuestsEnabled)) DailyQuestHandler.GetPlayerDailyQuests(null);
    }

    protected override void OnFrame() => Cheats();

    public void SetCurrentCampaign(Campaign campaign)
    {
        if (campaign == Campaign.None)
        {
            campaign = ProgressLogic.GetMaxUnlockedCampaign(LevelType.Normal);
            Log.Error("Have to search for max level in the worldmap");
        }
        currentCampaign = campaign;
        worldMapSimpleScript?.Init();
        worldMapSimpleScript?.SetCampaign(campaign);
    }

    void Announce()
    {
        if (Heard.WorldMapShow is not { } show) return;
        var next = NextLevel;
        show(currentCampaign, next?.GetTotalIndex() ?? 1);
        if (next != null && LocalNumber(next) is { } number) Heard.WorldMapShowLocal?.Invoke(currentCampaign, number);
    }

    static int? LocalNumber(CampaignLevelIndex next)
    {
        var shown = The.scenesLogic.GetCurrentWorldMapCampaign();
        if (next.campaign == shown) return next.levelIndex + (ProgressLogic.IsGameCompleted() ? 1 : 0);
        bool liesBehindGate = next.campaign == shown + 1 && next.levelIndex == 1
            && ProgressLogic.FindLevelProgress(next.campaign, 1) is not { TimesCompleted: > 0 };
        return liesBehindGate ? The.campaigns.GetLevelCount(shown) + 1 : null;
    }

    public void SetPlayHandler(Button button)
    {
        AutoFocusButton.Set(button.Owner);
        button.OnClick.Set(Play);
    }

    void Play()
    {
        if (!activeClickable || !GuiBase.IsUIInputAllowedForElement(nameof(PlayButton))) return;
        if (Heard.PressPlay is { } press)
        {
            var next = NextLevel ?? new CampaignLevelIndex(Campaign.None, 0);
            press(next.campaign, next.levelIndex);
            if (scrollToLevelOnClick) ScrollToLevel(next, instant: false);
        }
        if (IngamePopupGeneral.PopupsShown()) return;
        The.scenesLogic.LoadNextUnlockedLevel();
        ProgressLogic.LevelStartKind = EStatisticLevelStartKind.PlayButton;
    }

    static void Leave()
    {
        if (!IngamePopupGeneral.PopupsShown() || !Pointer.OverInterface) The.scenesLogic.LoadMenu();
    }

    public void OpenShopPopup()
    {
        if (GuiBase.IsUIInputAllowedForElement("ShopButton")) PopupManager.OpenShop(ShopFocusType.Ruby, null);
    }

    public void OpenCampaignPopup() => CampaignSelectionScreen.ShowPopup(The.scenesLogic.GetCurrentWorldMapCampaign(), null, null);

    public void OnAuthorizationSuccessSaveReady()
    {
        if (The.setup.fakeFriends) Log.Info("Sending friends");
        AddFriendsToMap();
        if (shownProgress == null || shownProgress == The.progress) return;
        shownProgress = null;
        QuietMoment.Await(FollowProgress);
    }

    // Another save has taken the place of the one shown, and may well stand on another map.
    void FollowProgress()
    {
        if (!IsDestroyed) The.scenesLogic.LoadWorldMapScene(ProgressLogic.GetMaxUnlockedCampaign(LevelType.Normal));
    }

    public void OnFriendsReceived()
    {
        GuiBase.UpdateResourceListeners(ResourceType.Friends, "OnFriendsReceived - WorldMapLogic");
        LevelButtonNew.SendStrangersAway();
        AddFriendsToMap();
    }

    public void OnLoginFailed(string? message) => Log.Info(nameof(OnLoginFailed));
    public void OnConnectionFailed(string? message) => Log.Info(nameof(OnConnectionFailed));
    public void OnLoadFromBackup() => Log.Info(nameof(OnLoadFromBackup));
    public void OnPaymentSystemInit() => Log.Info(nameof(OnPaymentSystemInit));
}
