namespace Mirelglow;

/// <summary>Keeps the player company beside the board, with the level's name and its goal.</summary>
public sealed class MissionCard : Component
{
    const float FadeSeconds = 0.25f;

    public Panel panel;
    public LabelWidget title, mission;

    protected override void OnEnabled() => panel.Alpha = 0;

    protected override void OnFrame()
    {
        // Lessons and popups bring the same figures.
        bool isShown = The.gameLogic is { gameStarted: true, gameEnded: false } && !GameLogic.IsTutorialActive()
            && !IngamePopupGeneral.PopupsShown();
        if (isShown && panel.Alpha == 0) Fill();
        // The hint of a booster that waits for its square stands there.
        mission.Enabled = The.gameLogic?.AnyBoostersActivated() != true;
        panel.Alpha += (isShown ? 1 : -1) * (float)Clock.RealDelta / FadeSeconds;
    }

    void Fill()
    {
        if (The.levelAbstract is not { } level) return;
        title.Text = LevelTitle.Of(level);
        mission.Text = level.GetShortTargetText();
    }
}
