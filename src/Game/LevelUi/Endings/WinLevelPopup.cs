/*
 * Presents a won level and sets up the ways out of it. ShowPopup chains the cheer, an
 * advertisement step and ShowResult; ShowResult picks a popup, stores the model, fills it through
 * SetLevel and Init, and animates it. AfterStartAnimation then starts the stars and the delayed
 * sound. The current popup and the listeners for the next button live in the host's state, not in
 * static fields. The button handlers for leaving and the side panel belong to the same partial
 * class.
 */
namespace Mirelglow;

/// <summary>The result of a won level: stars, score, rewards, and the way on.</summary>
public partial class WinLevelPopup : IngamePopup
{
    /// <summary>
    /// Milliseconds, as passed to SetTimeout.
    /// </summary>
    const int ButtonsDelay = 1000;

    sealed class Shown
    {
        public WinLevelPopup? Popup;
        public Action<Campaign, int>? ButtonNextClick;
    }

    static Shown Shared => Host.Current.State<Shown>();

    /// <summary>Plays the level again.</summary>
    public Button? PlayButton;
    public Button? NextButton, QuitButton;
    /// <summary>Gives the rubies for new stars once more for a video.</summary>
    public VideoRewardButton? doubleReward;
    public ShareButtons? shareButtons;
    /// <summary>Of templates from before the group of buttons.</summary>
    public Button? ShareButton, ShareButtonFb, ShareButtonOk, ShareButtonGoogle;
    public Button? LeaderBoardsButton;
    public Sprite2DWidget? unitTexture;
    public SidePanel? sidePanel;
    public FriendsScores? friendScores;
    public LoginButtons? loginButton;
    public LabelWidget? levelLabel, levelLabelNumber;
    public StarsWidget? starsWidget;
    public AudioClip? postStarsAudio;
    public int postStarAudioTimeoutMili = 1000;
    /// <summary>What was gathered and won.</summary>
    public CollectedResourcesPanelAbstract? resourcesPanel;
    public RewardPanelAbstract? resourcesPanelReward;
    public DifficultyStarsWidget? difficultyStars;

    [NotStored] public LevelConfigAbstract? currentLevel;
    [NotStored] public WinLevelModel? model;

    /// <summary>
    /// Gives null once the popup has been destroyed, even though the state still holds it.
    /// </summary>
    public static WinLevelPopup? popup => Shared.Popup.Alive();

    /// <summary>Next was pressed: the won level's campaign, and its number in it.</summary>
    public static event Action<Campaign, int> OnButtonNextClick
    {
        add => Shared.ButtonNextClick += value;
        remove => Shared.ButtonNextClick -= value;
    }

    public override int GetMinVersion() => 4;
    /// <summary>
    /// Judged by the newest widget the template has: friendScores without shareButtons gives 3, and
    /// none of the three gives 0.
    /// </summary>
    public override int GetVersion() =>
        shareButtons != null ? 4 : friendScores != null ? 3 : loginButton != null ? 2 : 0;

    /// <summary>The board reports a win: first the cheer, then an advertisement when one is due, then the result.</summary>
    public static void ShowPopup(WinLevelModel model, Action? onClose)
    {
        // The cross leads on as well, whichever popup came before.
        onClose ??= The.scenesLogic.QuitGame;
        // Each step runs as the continuation of the one before, so the result waits for both the
        // cheer and the advertisement step.
        PreWinLevelPopup.ShowPopup(() => LevelAds.ShowThen(VideoAdsPlace.WinLevelAuto, () => ShowResult(model, onClose)));
    }

    /// <summary>The last step: the popup itself.</summary>
    public static void ShowResult(WinLevelModel model, Action onClose)
    {
        // With no level or no popup to show, onClose runs at once and the player still gets on.
        if (The.levelAbstract is not { } level || Choose(level) is not { } popup)
        {
            onClose();
            return;
        }
        Shared.Popup = popup;
        (popup.onClose, popup.model) = (onClose, model);
        // The model must already be set here, because SetLevel hands it to Init as not null.
        popup.SetLevel(level);
        LevelPausePopup.CloseInstance();
        popup.StartAnimation();
        CloseAllButThis(popup);
        if (!DifficultySelectorPopup.PopupExists()) TarvikHelper.CheckTarvikOffers();
        SpecialSaleManager.Trigger(SpecialSaleZone.WIN);
    }

    /// <summary>
    /// A bonus level is tried first, then the last normal level; each special popup needs its
    /// prefab, otherwise the common one is used. The result is null when that is not available
    /// either.
    /// </summary>
    static WinLevelPopup? Choose(LevelConfigAbstract level)
    {
        if (level.levelParameters?.levelType == LevelType.BonusLevel && PopupManager.PopupExists<PopupBonusPassed>())
        {
            SoundUtils.PlaySound(SoundFxManagerAbstract.instanceAbstract?.bonusReceived);
            return PrefabLibrary.GetPreloadedPopup<PopupBonusPassed>();
        }
        if (ProgressLogic.IsLastNormalLevel(level) && PopupManager.PopupExists<LastWinLevelPopup>())
            return PrefabLibrary.GetPreloadedPopup<LastWinLevelPopup>();
        return PrefabLibrary.GetPreloadedPopup<WinLevelPopup>();
    }

    public void SetLevel(LevelConfigAbstract level)
    {
        currentLevel = level;
        Init(level, model!);
        VersusImages.ShowRace(unitTexture, level);
    }

    void Init(LevelConfigAbstract level, WinLevelModel result)
    {
        // This comes before HoldButtonsBack, which replaces the escape action with an empty one
        // until the buttons return.
        SetOnEscapeAction(QuitAction);
        if (The.config.HasFlag(Flag.Mirelglow)) HoldButtonsBack();
        SyncLoginPanel();
        SendStatistics(level, result);
        int number = level.levelParameters?.indexTotal ?? 0;
        // The skin's own title is used only if the localization has that key.
        levelLabel?.Text =
            LevelTitle.Of(level, Localization.Has("LevelCompletedSkinSpecific") ? "LevelCompletedSkinSpecific" : "LevelCompleted");
        levelLabelNumber?.Text = $"{number}";
        resourcesPanel?.Sync(result);
        resourcesPanelReward?.Sync(level);
        if (doubleReward != null)
        {
            // Until AfterFirstChapter has come the amount is 0, whatever was won.
            doubleReward.SetRewardAmount(AfterFirstChapter.HasCome ? result.Rubies : 0);
            doubleReward.onFinished += GiveRewardAgain;
        }
        // The stars are taken from the score of this win, not from the saved progress.
        starsWidget?.SetLevelConfig(level, getStarsFromProgress: false, result.scores, animation: true);
        difficultyStars?.Sync(level);
        if (Share.AutoShare()) Share.ShareWin(result.newStars, DifficultyLevel.Normal, automatic: true);
        SyncShareButton();
        PlayButton?.OnClick.Set(Replay);
        NextButton?.OnClick.Set(GoOn);
        QuitButton?.OnClick.Set(QuitAction);
    }

    /// <summary>The result has the stage to itself for a moment.</summary>
    void HoldButtonsBack()
    {
        GuiBase.HideUI(The.gameLogicAbstract);                         // for good
        SetButtonsShown(false);
        // The popup may be gone when the second is over, hence the check that it is alive.
        UIUtils.SetTimeout(() => this.Alive()?.SetButtonsShown(true), ButtonsDelay, "WinLevelButtons");
    }

    void SetButtonsShown(bool shown)
    {
        CloseCross?.Owner.Active = shown;
        NextButton?.Owner.Active = shown;
        // Escape follows the buttons: while they are hidden it does nothing, so the wait cannot be
        // skipped with a key.
        SetOnEscapeAction(shown ? QuitAction : static () => { });
    }

    /// <summary>
    /// Levels without parameters have no number to report and are left out.
    /// </summary>
    static void SendStatistics(LevelConfigAbstract level, WinLevelModel result)
    {
        if (level.levelParameters is not { } place) return;
        StatisticCollector.SendEventHit("levels",
        [
            new("completed_level", $"{place.indexTotal}"),
            new("star_count", $"{result.newStars}"),
            new("times_completed", $"{ProgressLogic.GetTimesCompleted(place)}"),
        ]);
    }

    protected override void AfterStartAnimation()
    {
        base.AfterStartAnimation();
        starsWidget?.StartAnimation();
        difficultyStars?.StartAnimation();
        // The delay counts from the end of the start animation, and the sound is dropped if the
        // popup has been destroyed by then.
        if (postStarsAudio is { } sound)
            UIUtils.SetTimeout(() => { if (!IsDestroyed) SoundUtils.PlaySound(sound); }, postStarAudioTimeoutMili, "WinLevelPostStars");
    }

    public void SyncShareButton()
    {
        // Old templates have separate buttons, from which a group is generated once; later calls
        // reuse it.
        if (ShareButton != null)
            shareButtons ??= ShareButtons.Generate(Owner, ShareButton, ShareWin, ShareButtonFb, ShareButtonOk, ShareButtonGoogle);
        shareButtons?.SyncShareButton(ShareWin);
    }

    void ShareWin()
    {
        // Shares the stars calculated from progress, whereas the automatic share in Init sends
        // those of this win.
        Share.ShareWin(ProgressLogic.CalculateStars(currentLevel), DifficultyLevel.Normal, false);
        TarvikHelper.CheckTarvikOffers();
    }
}

/// <summary>The result of the last level of the game.</summary>
public sealed class LastWinLevelPopup : WinLevelPopup
{
    /// <summary>There only when a server offers other games.</summary>
    public Button? moreGames;

    /// <summary>
    /// Set before the animation starts, so the button does not appear and vanish in view.
    /// </summary>
    protected override void BeforeStartAnimation()
    {
        base.BeforeStartAnimation();
        moreGames?.Owner.Active = HouseAdsManager.HasServer;
        moreGames?.OnClick.Set(TapMoreGames);
    }

    public void TapMoreGames() => TarvikPopupMoreGames5.ShowPopup();
}
