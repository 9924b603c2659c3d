namespace Mirelglow;

// From level to level, and what lies between them.
public partial class ScenesLogic
{
    /// <summary>What follows a level's intro scene.</summary>
    public Action? afterComixAction;

    /// <summary>Plays <see cref="The.nextLevel"/>.</summary>
    public void LoadGame()
    {
        afterComixAction = null;
        if (The.nextLevel is not { } level) return;
        int scene = level.GetScene();
        if (scene < 0) LoadCovered(level.GetSceneString());
        else LoadCovered(scene);
    }

    public void LoadLevel(LevelConfigAbstract levelToLoad)
    {
        if (!string.IsNullOrEmpty(levelToLoad.levelParameters?.IntroScene))
        {
            LoadLevelWithComix(levelToLoad);
            return;
        }
        The.nextLevel = levelToLoad;
        LoadGame();
    }

    /// <summary>The comic before the level runs <see cref="afterComixAction"/> at its end.</summary>
    public void LoadLevelWithComix(LevelConfigAbstract levelToLoad)
    {
        The.nextLevel = levelToLoad;
        afterComixAction = LoadGame;
        LoadCovered(levelToLoad.levelParameters?.IntroScene);
    }

    public void SetCampaignGameType()
    {
        The.gameKind = GameKind.Campaign;
        The.progress = null;
        OnlineSaves.Reinit();
        LoadMenu();
    }

    /// <summary>The way back reads the player's save from the disk, so what still waits to be saved goes there first.</summary>
    public static void LeaveCampaign(GameKind kind)
    {
        if (The.gameKind == GameKind.Campaign && The.progress != null) Saves.SaveProgress();
        The.gameKind = kind;
    }

    public void LoadEditorLevel(LevelConfigAbstract levelToLoad) => LoadOutsideCampaign(levelToLoad, GameKind.Editor);
    public void LoadRandomServerLevel(LevelConfigAbstract levelToLoad) => LoadOutsideCampaign(levelToLoad, GameKind.RandomServerLevel);

    // The player's own save stays out of it.
    void LoadOutsideCampaign(LevelConfigAbstract level, GameKind kind)
    {
        The.nextLevel = level;
        LeaveCampaign(kind);
        The.progress = The.setup.CreateDefaultSave();
        BoughtElsewhere.BringTo(The.progress);
        LoadGame();
    }

    /// <summary>Leaves a lost level.</summary>
    public void QuitGame()
    {
        switch (The.gameKind)
        {
            case GameKind.Dev:
                SmallItemPopup.ShowPopup(IconsHelper.Get(Icons.LifeBroken, IconSize.Normal), "Level LOST",
                    "Level Lost! (Popup shown only for DEV mode) ",
                    "Restart", Replay, "World map", () => ShowMap(The.levelAbstract));
                break;
            case GameKind.Editor: LoadEditor(); break;
            case GameKind.RandomServerLevel: SetCampaignGameType(); break;
            default:
                if (IsMainMenuScene()) Log.Warning("Quitting from main menu!?");
                else ShowMap(HasOwnMap(The.levelAbstract) ? The.levelAbstract : null);
                break;
        }
    }

    static bool HasOwnMap(LevelConfigAbstract? level) =>
        The.config.HasFlag(Flag.UnlockableCampaigns) && level?.levelParameters is { levelType: not LevelType.BonusLevel };

    void ShowMap(LevelConfigAbstract? level)
    {
        if (level?.levelParameters is { } place) WorldMapPopup.ShowPopup(place.campaign, LoadMenu);
        else WorldMapPopup.ShowPopup(LoadMenu);
    }

    /// <summary>The same level again, at once: the player knows what it wants. Who has no life for it can get one first.</summary>
    public void Replay()
    {
        // The board has played a copy.
        if (!IsOutsideCampaign && CampaignLevelIndex.ConvertLevelConfig(LevelToReplay()) is { } place)
            The.nextLevel = ProgressLogic.GetLevelConfig(place);
        if (IsOutsideCampaign || Wealth.IsLivesOk()) LoadGame();
        else PopupManager.OpenShopLives(() =>
        {
            if (Wealth.IsLivesOk()) LoadGame();
            else LoadWorldMapSceneOrMenu();
        });
        ProgressLogic.LevelStartKind = EStatisticLevelStartKind.RetryButton;
    }

    static LevelConfigAbstract? LevelToReplay()
    {
        if (The.gameKind != GameKind.Dev) return The.levelAbstract;
        if (The.gameLogicAbstract?.DevLevel.Alive() is { } level) return level;
        Log.Error("DevLevel is null - using The.Level instead!");
        return The.levelAbstract;
    }

    public void NextLevel() => LoadNeighbour(CampaignLevelIndex.GetNextLevelConfig, nameof(NextLevel));
    public void PrevLevel() => LoadNeighbour(CampaignLevelIndex.GetPrevLevelConfig, nameof(PrevLevel));

    void LoadNeighbour(Func<LevelConfigAbstract, CampaignLevelIndex?> find, string operation)
    {
        if (The.gameKind == GameKind.Editor)
            LoadEditor();
        else if (The.gameKind == GameKind.RandomServerLevel)
            ServerLevels.PlayRandomLevel(ServerLevels.currentLevelIsChecked);
        else if (The.levelAbstract is { } level && find(level) is { } place)
            StartLevel(place, loadMenuOnCancel: true);
        else
        {
            Log.Warning($"NULL campaignLevelIndex @ ScenesLogic.{operation}()");
            LoadWorldMapScene();
        }
    }

    static void StartLevel(CampaignLevelIndex? place, bool loadMenuOnCancel) =>
        GuiBase.TryShowDifficultySelectorPopup(place, loadMenuOnCancel, null);

    /// <summary>The main menu's play button.</summary>
    public void LoadMapOrGame(bool loadMap)
    {
        var next = ProgressLogic.GetNextUnlockedLevel();
        if (next != null && !loadMap && ProgressLogic.CanSkipMap(next)) LoadLevel(next);
        else ProgressLogic.StartMaxCampaign();
    }

    public void LoadIncompletedLevel() =>
        StartLevel(ProgressLogic.GetMinIncompleteUnlockedLevelAndCampaign(LevelType.Normal), loadMenuOnCancel: false);

    /// <summary>The map's play button.</summary>
    public void LoadNextUnlockedLevel()
    {
        CampaignLevelIndex? place;
        if (ProgressLogic.IsGameCompleted())
        {
            place = ProgressLogic.GetMinIncompleteUnlockedLevelAndCampaign(LevelType.Normal);
            if (place == null) CompletedGamePopup.ShowPopup();
        }
        else if (The.config.HasFlag(Flag.MultipleWorldmaps))
            place = CampaignLevelIndex.ConstructCorrectLevelIndex(currentWorldmapCampaign,
                ProgressLogic.GetMaxUnlockedLevelIndexInCampaign(currentWorldmapCampaign));
        else
            place = ProgressLogic.GetMaxUnlockedLevelAndCampaign();
        if (place != null) StartLevel(place, loadMenuOnCancel: false);
    }

    public void LoadCheckedLevelButton() => ServerLevels.PlayRandomLevel(true);

    public void LoadUnCheckedLevelButton() =>
        ConfirmPopup.ShowPopup(Localization.Get("CheckLevelWarning"), Localization.Get("CheckLevelWarningButton"),
            () => ServerLevels.PlayRandomLevel(false), null);
}
