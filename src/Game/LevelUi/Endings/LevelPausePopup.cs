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

    /// <summary>Leaves when the player is sure.</summary>
    public void AskToLeave()
    {
        if (QuitMissionPopup.PopupExists()) QuitMissionPopup.ShowPopup(currentLevel, null);
        else ToMenu();
    }

    /// <summary>Both ways out cost the level: these are for the buttons of the template.</summary>
    public void ToMenu() => GiveUp(The.scenesLogic.QuitGame);
    public void RestartLevel() => GiveUp(The.scenesLogic.Replay);

    void GiveUp(Action way)
    {
        if (IsPopupNotShownOrInHidingProcess()) return;
        Close();
        The.gameLogicAbstract?.Lose(LostCondition.ManualLost, way);
    }
}
