namespace Mirelglow;

/// <summary>Asks whether the player really wants to leave, or to start over. Both count as a lost level.</summary>
public sealed class QuitMissionPopup : IngamePopup
{
    /// <summary>The mission in a few words.</summary>
    public LabelWidget? text;
    public LabelWidget? headerText;
    /// <summary>That it costs a life.</summary>
    public LabelWidget? costText;
    public Sprite2DWidget? unitTexture;
    public WinConditionPanel? winConditionPanel;
    public SceneObject? noWinConditionPanel;
    public Button? endGame, restartGame;
    [NotStored] public LevelConfigAbstract? currentLevel;

    public override bool AutofocusSetFromCode() => true;

    public static bool PopupExists() => PopupManager.PopupExists<QuitMissionPopup>();

    protected override void OnSceneStart()
    {
        if (endGame == null) Log.Error("QuitMissionPopup: End game button is not assigned !");
        endGame?.OnClick.Set(EndGame);
        restartGame?.OnClick.Set(RestartGame);
    }

    /// <summary>Return is the green button, and stays.</summary>
    protected override void ManualUpdate()
    {
        if (!Utils.GetKeyDown(Key.Return)) return;
        Keys.Use(Key.Return);
        CloseIfOpen();
    }

    public static void ShowPopup(LevelConfigAbstract? level, Action? onClose, bool startsOver = false)
    {
        if (PrefabLibrary.GetPopupIfAny<QuitMissionPopup>() is not { } popup)
        {
            onClose?.Invoke();
            Lose(startsOver ? The.scenesLogic.Replay : The.scenesLogic.QuitGame);
            return;
        }
        popup.SetLevelConfig(level);
        popup.SetText(startsOver);
        popup.onClose = onClose;
        popup.StartAnimation();
    }

    public void SetLevelConfig(LevelConfigAbstract? level)
    {
        currentLevel = level;
        if (WinConditionPanel.WinConditionPanelExists(winConditionPanel, noWinConditionPanel)) winConditionPanel!.SetCurrentLevel(level);
    }

    public void SetText(bool startsOver = false)
    {
        endGame?.Owner.Active = !startsOver;
        restartGame?.Owner.Active = startsOver;
        costText?.Text = Localization.Get(startsOver ? "LevelRestartCostsLife" : "LevelLeaveCostsLife");
        text?.Text = currentLevel?.GetShortTargetText() ?? "";
        headerText?.Text = startsOver
            ? Localization.Get("LevelRestart")
            : Localization.Format("PressedQuit", LanguageUtils.GetGender(Friends.GetMyGender()));
        VersusImages.ShowRace(unitTexture, currentLevel);
    }

    /// <summary>For a control of the template: tells the opener at once, and only once, that the popup goes.</summary>
    public void ClosingPopup()
    {
        var tell = onClose;
        onClose = null;
        tell?.Invoke();
    }

    public void EndGame() => GiveUp(The.scenesLogic.QuitGame);
    public void RestartGame() => GiveUp(The.scenesLogic.Replay);

    // The popup that this one was opened from closes with it.
    void GiveUp(Action way)
    {
        if (IsPopupNotShownOrInHidingProcess()) return;
        Close();
        Lose(way);
    }

    static void Lose(Action way)
    {
        if (The.gameLogicAbstract is { } board) board.Lose(LostCondition.ManualLost, way);
        else way();
    }
}
