/*
 * Shows a level's goals in a popup that can close by itself. ShowPopup goes through Show, which
 * refuses once an ending popup is up, fetches the popup of type T, fills it with SetLevel and only
 * then starts its appearance. SetLevel leads through Init to SetText, which also starts the
 * closing timer. The timer and the goal panel both close through StartClose, and
 * MissionTutorialPopup joins this path by overriding SetLevel and ClosesByItself.
 */
namespace Mirelglow;

/// <summary>Tells what the level wants, and closes by itself after a few seconds.</summary>
public class MissionPopup : IngamePopup
{
    const int BotTimeout = 800;

    sealed class Reader
    {
        public LevelConfigAbstract? Level;
    }

    /// <summary>
    /// Matched against the exact runtime type, so a subclass of one of these would not count.
    /// </summary>
    static readonly Type[] endings = [typeof(WinLevelPopup), typeof(LoseLevelPopup), typeof(LiveLostPopup)];

    /// <summary>The mission in a few words.</summary>
    public LabelWidget? text;
    public LabelWidget? levelName, LevelNumber, LevelText;
    public Sprite2DWidget? unitTexture;
    public StarsWidget? starsWidget;
    /// <summary>Milliseconds.</summary>
    public int closeTimeout = 3000;
    public WinConditionPanel? winConditionPanel;
    public SceneObject? noWinConditionPanel;
    [NotStored] public LevelConfigAbstract? currentLevel;

    public override bool AutofocusSetFromCode() => true;

    /// <summary>The level whose goals the player has read last, here or before its start.</summary>
    public static LevelConfigAbstract? LastRead
    {
        get => Host.Current.State<Reader>().Level;
        set => Host.Current.State<Reader>().Level = value;
    }

    public static bool PopupExists() => PopupManager.PopupExists<MissionPopup>();

    /// <summary>The level is over: its goals are no news any more.</summary>
    public static bool WinLosePopupsShown() =>
        popups.Exists(static popup => popup != null && endings.Contains(popup.GetType()));

    public static void ShowPopup(LevelConfigAbstract? level, Action? onClose, bool instantAppear) =>
        Show<MissionPopup>(level, onClose, instantAppear);

    protected static void Show<T>(LevelConfigAbstract? level, Action? onClose, bool instantAppear) where T : MissionPopup
    {
        // In this case onClose is not called, unlike the one below, so a caller cannot count on it
        // here.
        if (WinLosePopupsShown())
        {
            Log.Warning("Mission popup not shown - already won/lost");
            return;
        }
        // A missing level or popup counts as closed at once, so whatever waits for onClose goes
        // on.
        if (level == null || PrefabLibrary.GetPopupIfAny<T>() is not { } popup)
        {
            onClose?.Invoke();
            return;
        }
        popup.SetLevel(level);
        popup.onClose = onClose;
        if (instantAppear) popup.StartInstantAnimation();
        else popup.StartAnimation();
    }

    public virtual void SetLevel(LevelConfigAbstract level)
    {
        currentLevel = level;
        Init(level);
    }

    void Init(LevelConfigAbstract level)
    {
        if (WinConditionPanel.WinConditionPanelExists(winConditionPanel, noWinConditionPanel))
        {
            winConditionPanel!.SetCurrentLevel(level);
            winConditionPanel.SetCloseAction(StartClose);
        }
        SetText(level);
        // Without animation the widget lights its stars from recorded progress; the running game's
        // score, or 0 without a game, only fills the score label.
        starsWidget?.SetLevelConfig(level, getStarsFromProgress: false, The.gameLogicAbstract?.score ?? 0, animation: false);
        VersusImages.ShowRace(unitTexture, level);
    }

    void SetText(LevelConfigAbstract level)
    {
        int number = level.levelParameters?.indexTotal ?? 0;
        levelName?.Text = LevelTitle.Of(level);
        // Keeps the words before the placeholder, as the number has its own label: "Level {0}"
        // would give "Level".
        LevelText?.Text = Localization.Get("LevelName").Split('{')[0].Trim();
        LevelNumber?.Text = $"{number}";
        text?.Text = level.GetFullTargetText();
        // Must come before the timer, which takes the timeout as it stands when it starts.
        if (GlobalSetup.bot) closeTimeout = BotTimeout;
        if (ClosesByItself()) UIUtils.SetTimeout(() => this.Alive()?.StartClose(), closeTimeout, "MissionPopupAutoClose");
    }

    /// <summary>
    /// SetText asks this once for each filling; the override in MissionTutorialPopup remembers
    /// having been asked, so a second call would answer false.
    /// </summary>
    protected virtual bool ClosesByItself() => true;

    public void StartClose() => CloseIfOpen();

    protected override void AfterStartAnimation()
    {
        base.AfterStartAnimation();
        winConditionPanel?.StartAnimation();
    }
}
