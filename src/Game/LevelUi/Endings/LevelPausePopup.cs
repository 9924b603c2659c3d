namespace Mirelglow;

/// <summary>The menu of a running level.</summary>
public sealed class LevelPausePopup : IngamePopup
{
    public LabelWidget? missionLabel;
    public WinConditionPanel? winConditionPanel;
    public Sprite2DWidget? unitTexture;
    [NotStored] public LevelConfigAbstract? currentLevel;

    /// <summary>The one shown last.</summary>
    public static LevelPausePopup? instance => Current<LevelPausePopup>.Value;

    public static void ShowPopup(LevelConfigAbstract level, Action? onClose)
    {
        if (PrefabLibrary.GetPopupIfAny<LevelPausePopup>() is not { } popup)
        {
            Log.Error("Level pause popup not found!");
            return;
        }
        Current<LevelPausePopup>.Value = popup;
        popup.onClose = onClose;
        popup.SetLevel(level);
        popup.StartAnimation();
    }

    /// <summary>The level has ended meanwhile.</summary>
    public static void CloseInstance() => instance?.CloseIfOpen();

    public void SetLevel(LevelConfigAbstract level)
    {
        currentLevel = level;
        OnLocalize();
        winConditionPanel?.SetCurrentLevel(level);
        VersusImages.ShowRace(unitTexture, level);
    }

    /// <summary>Also after a change of language.</summary>
    public void OnLocalize()
    {
        if (missionLabel != null && currentLevel != null) missionLabel.Text = currentLevel.GetShortTargetText();
    }

    // For the buttons of the template. After the first move both ways out cost the level, so they ask, if there is a popup for that.
    public void ToMenu() => AskOrGiveUp(The.scenesLogic.QuitGame, startsOver: false);
    public void RestartLevel() => AskOrGiveUp(The.scenesLogic.Replay, startsOver: true);

    void AskOrGiveUp(Action way, bool startsOver)
    {
        if (The.gameLogicAbstract is not { IsUntouched: true } && QuitMissionPopup.PopupExists()) QuitMissionPopup.ShowPopup(currentLevel, null, startsOver);
        else GiveUp(way);
    }

    void GiveUp(Action way)
    {
        if (IsPopupNotShownOrInHidingProcess()) return;
        Close();
        The.gameLogicAbstract?.Lose(LostCondition.ManualLost, way);
    }
}
