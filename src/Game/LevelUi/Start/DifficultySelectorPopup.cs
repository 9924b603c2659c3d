namespace Mirelglow;

/// <summary>The last screen before a level: what it wants, what it gives, and the way in.</summary>
public partial class DifficultySelectorPopup : IngamePopup
{
    static readonly IReadOnlyList<VideoAdsPlace> adsToPreload =
        [VideoAdsPlace.WinLevelAuto, VideoAdsPlace.LoseLevelAuto, VideoAdsPlace.AfterWinLevelAuto,
         VideoAdsPlace.AfterLoseLevelAuto, VideoAdsPlace.BeforeLose];

    public Button? PlayButton;
    public Button? LeaderBoardsButton;
    public LabelWidget? levelLabel, levelLabelNumber;
    public StarsWidget? starsWidget;
    public LabelWidget? missionLabel;
    /// <summary>How the board will change a level that was won before: the popup promises what the board gives.</summary>
    public LevelModifierStrategyAbstract? replays;
    public SidePanel? sidePanel;
    public MinimapAbstract? minimap;
    public bool alwaysShowMinimap;
    public Button? minimapButton;
    public FriendsScores? friendScores;
    public LoginButtons? loginButton;
    /// <summary>One decoration for each campaign.</summary>
    public List<SceneObject> campaignVisualPrefabs = [];
    public RewardPanelAbstract? rewardPanel;
    public DifficultyStarsWidget? difficultyWidget;
    public WinConditionPanel? winConditionPanel;
    /// <summary>Shown in place of the goals when there is no panel for them.</summary>
    public SceneObject? noWinConditionPanel;

    [NotStored] public LevelConfigAbstract? currentLevel;
    // A second press while the scene changes must not start the level again.
    bool isStarting;

    static DifficultySelectorPopup? shown =>
        GuiBase.DifficultySelectorPopup is { } open && !open.IsPopupNotShownOrInHidingProcess() ? open : null;

    public static bool PopupExists() => PopupManager.PopupExists<DifficultySelectorPopup>();

    public static void ShowPopup(LevelConfigAbstract level, Action? onClose)
    {
        if (PrefabLibrary.GetPopupIfAny<DifficultySelectorPopup>() is not { } popup)
        {
            Log.Info("Diff selector not found!!!");
            StartLevel(level);
            return;
        }
        // One start at a time: the newest replaces an open one.
        shown?.Cancel();
        GuiBase.DifficultySelectorPopup = popup;
        popup.onClose = onClose;
        popup.SetLevel(level);
        popup.StartAnimation();
        TarvikHelper.CheckTarvikOffers();
    }

    /// <summary>Starts the level, or offers lives when there are none.</summary>
    public static bool StartLevel(LevelConfigAbstract level)
    {
        if (Wealth.IsLivesOk())
        {
            The.scenesLogic.LoadLevel(level);
            return true;
        }
        PopupManager.OpenShop(ShopFocusType.Life, null);
        return false;
    }

    public void SetLevel(LevelConfigAbstract level)
    {
        currentLevel = level;
        Init();
    }

    public virtual void Init()
    {
        if (currentLevel is not { levelParameters: { } place } level) return;
        SyncLoginPanel();
        rewardPanel?.Sync(level);
        difficultyWidget?.Sync(level);
        if (loginButton != null)
        {
            loginButton.callback = SyncLoginPanel;
            loginButton.SetLevelConfig(level);
        }
        bool isBonus = place.levelType == LevelType.BonusLevel;
        levelLabel?.Text = LevelTitle.Of(level);
        if (levelLabelNumber != null && !isBonus) levelLabelNumber.Text = $"{place.indexTotal}";
        starsWidget?.SetLevelConfig(level, getStarsFromProgress: true, 0, animation: false);
        missionLabel?.Text = MissionText(level, place);
        if (WinConditionPanel.WinConditionPanelExists(winConditionPanel, noWinConditionPanel)) winConditionPanel!.SetCurrentLevel(level);
        CampaignVisuals.Show(campaignVisualPrefabs, level);
        PlayButton?.OnClick.Set(LoadLevel);
        minimapButton?.OnClick.Set(ShowMinimap);
        EngineAdManager.TryPreloadAd(adsToPreload);
    }

    string MissionText(LevelConfigAbstract level, LevelParameters place)
    {
        if (replays == null) return level.GetFullTargetText();
        var played = Spawn(level);
        played.SetLevelParameters(place);
        replays.OnLevelLoad(place.campaign, place.index, played);
        string text = played.GetFullTargetText();
        Destroy(played.Owner);
        return text;
    }

    /// <summary>The play button. The popup goes with its scene, and its close action must not run besides.</summary>
    public void LoadLevel()
    {
        if (currentLevel == null || IsPopupNotShownOrInHidingProcess() || isStarting || !StartLevel(currentLevel)) return;
        (onClose, isStarting) = (null, true);
        MissionPopup.LastRead = currentLevel;
    }

    protected override void ManualUpdate()
    {
        base.ManualUpdate();
        if (!Utils.GetKeyDown(Key.Return)) return;
        // Also below another popup: who means to start must not get the full screen instead.
        Keys.Use(Key.Return);
        if (GetLastVisiblePopup() == this) LoadLevel();
    }
}
