/*
 * Runs the end of a lost level from the report of the loss to the way out. ShowPopup hands
 * LevelAds a continuation, which either skips the popup or fills and animates the preloaded one
 * through RealShowPopup and SetLevel. The buttons, the cross, escape and a watched video then all
 * end in Leave, which lets one exit through, passes by LevelAds again, closes the popup and starts
 * the chosen scene change.
 */
namespace Mirelglow;

/// <summary>A lost level: why, and whether to try again.</summary>
public sealed class LoseLevelPopup : IngamePopup
{
    const VideoAdsPlace LoseLevelAdPlace = VideoAdsPlace.LoseLevelAuto;

    /// <summary>Plays the level again.</summary>
    public Button? PlayButton;
    public Button? ToMapButton;
    public Sprite2DWidget? unitTexture;
    public LabelWidget? levelLabel, levelLabelNumber;
    /// <summary>Why the level was lost.</summary>
    public LabelWidget? failedMissionLabel;
    /// <summary>What the loss has left.</summary>
    public LabelWidget? livesLabel;
    /// <summary>Gives a life for a video.</summary>
    public VideoRewardButton? videoAdButton;

    [NotStored] public LevelConfigAbstract? currentLevel;
    [NotStored] public LostCondition lostCondition;
    /// <summary>
    /// Set by the first exit and not cleared here, so later presses do nothing.
    /// </summary>
    bool isLeaving;

    public override bool AutofocusSetFromCode() => true;

    public static bool PopupExists() => PopupManager.PopupExists<LoseLevelPopup>();

    public static void ShowPopup(LostCondition lostCondition, Action? onClose)
    {
        Log.Info("Should be called only from LiveLostPopup:" + EnumText.Name(lostCondition));
        LevelAds.ShowThen(LoseLevelAdPlace, () => ShowPopupOrReplay(lostCondition, onClose));
    }

    /// <summary>
    /// A manual loss with quickQuit goes straight to onClose, or to the map without one. Otherwise
    /// the popup needs both a prefab and a current level; if either is missing, onClose runs, or
    /// the level is replayed when there is no onClose.
    /// </summary>
    static void ShowPopupOrReplay(LostCondition lostCondition, Action? onClose)
    {
        if (lostCondition == LostCondition.ManualLost && The.gameLogic is { quickQuit: true })
        {
            LevelPausePopup.CloseInstance();
            (onClose ?? The.scenesLogic.LoadWorldMapSceneOrMenu)();
        }
        else if (PopupExists() && The.levelAbstract is { } level && PrefabLibrary.GetPreloadedPopup<LoseLevelPopup>() is { } popup)
            popup.RealShowPopup(level, lostCondition, onClose);
        else if (onClose != null) onClose();
        else The.scenesLogic.Replay();
    }

    void RealShowPopup(LevelConfigAbstract level, LostCondition condition, Action? closeAction)
    {
        // The condition must be stored before SetLevel, which reads it for the text of the failed
        // goal.
        Log.Info("LoseLevelPopup.ShowPopup:" + EnumText.Name(condition));
        (onClose, lostCondition) = (closeAction, condition);
        LevelPausePopup.CloseInstance();
        SetLevel(level);
        StartAnimation();
        SpecialSaleManager.Trigger(SpecialSaleZone.LOSE);
    }

    /// <summary>
    /// Each call adds one to the stored count of failures, so call it once per loss.
    /// </summary>
    public void SetLevel(LevelConfigAbstract level)
    {
        currentLevel = level;
        int number = level.levelParameters?.indexTotal ?? 0;
        // An indexTotal of 12 gives "level12failed"; a level without parameters counts under 0.
        string key = $"level{number}failed";
        Store.Set(key, Store.Get(key, 0) + 1);
        levelLabel?.Text = LevelTitle.Of(level, "LevelFailed");
        levelLabelNumber?.Text = $"{number}";
        failedMissionLabel?.Text = level.GetLostTargetText(lostCondition);
        livesLabel?.Text = Localization.Format("LivesLeftSimple", Wealth.GetLives(addFakeLive: false));
        // Offers one life where this try has cost one, otherwise an amount of 0.
        videoAdButton?.SetRewardAmount(LifeCost.IsPaid ? 1 : 0);
        ToMapButton?.OnClick.Set(QuitGame);
        PlayButton?.OnClick.Set(Replay);
        SetAutoFocusButton(PlayButton?.Owner);
        SetOnEscapeAction(QuitGame);
        VersusImages.ShowRace(unitTexture, level);
    }

    protected override void ManualAwake()
    {
        CloseCross?.OnClick.Set(QuitGame);
        if (videoAdButton != null) videoAdButton.onFinished += GiveLifeForVideoAd;
    }

    protected override void ManualOnDestroy()
    {
        if (videoAdButton != null) videoAdButton.onFinished -= GiveLifeForVideoAd;
    }

    /// <summary>
    /// An unfinished video changes nothing and leaves the popup open. A finished one returns the
    /// life, refreshes the displays, records the reward and then leaves the level.
    /// </summary>
    void GiveLifeForVideoAd(bool watched)
    {
        if (!watched) return;
        Wealth.ReturnLife();
        GuiBase.UpdateResourceListeners(ResourceType.Life, "RewardedVideo in lose screen");
        StartedWatchingRewardedAdStat.CollectStat(VideoAdsPlace.LoseLevelButton,
            EStatisticScreenName.LevelFailPopup, EStatisticReward.Lives, 1);
        QuitGame();
    }

    void QuitGame() => Leave(The.scenesLogic.QuitGame);
    void Replay() => Leave(The.scenesLogic.Replay);

    /// <summary>
    /// The flag is set before the advertisement, so a second press while it runs cannot start
    /// another exit.
    /// </summary>
    void Leave(Action way)
    {
        if (isLeaving) return;
        isLeaving = true;
        LevelAds.ShowThen(VideoAdsPlace.AfterLoseLevelAuto, () =>
        {
            Cancel();
            way();
        });
    }
}
