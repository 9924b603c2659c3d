namespace Mirelglow;

/// <summary>Opens the settings, or the question whether to leave the level.</summary>
public sealed class ConfigButton : SimpleButton, IClickListener
{
    /// <summary>It stands without an options panel, and in a level answers the back key itself.</summary>
    public bool noConfigPanel;
    public bool offOnPopup;
    public bool showQuitInsteadOfSettings;

    protected override void OnSceneStart() => Sync();
    public override void Sync() => Owner.Active = SettingsPopup.PopupExists() || MenuSettingsPopup.PopupExists();

    public void OnClick()
    {
        if (offOnPopup && IngamePopupGeneral.PopupsShown() || !GuiBase.IsUIInputAllowedForElement(nameof(ConfigButton))) return;
        if (showQuitInsteadOfSettings) QuitMissionPopup.ShowPopup(The.levelAbstract, null);
        else if (The.scenesLogic.IsMainMenuScene()) MenuSettingsPopup.ShowPopup(null);
        else SettingsPopup.ShowPopup(null);
    }

    protected override void OnFrame()
    {
        if (!noConfigPanel || !Utils.BackButtonWasPressed() || TutorialScreen.isShowingTutorial || IngamePopupGeneral.PopupsShown()) return;
        if (!The.scenesLogic.IsGameScene() || The.gameLogicAbstract == null) return;
        Keys.UseBack();
        QuitMissionPopup.ShowPopup(The.levelAbstract, null);
    }
}
