namespace Mirelglow;

/// <summary>Keeps the player company beside the board, over the level's name.</summary>
public sealed class MissionCard : Component
{
    const float FadeSeconds = 0.25f;

    public required Panel panel;
    public required LabelWidget title;

    protected override void OnEnabled() => panel.Alpha = 0;

    protected override void OnFrame()
    {
        // Lessons and popups bring the same figures, and the hint of a booster that waits for its square stands there.
        bool isShown = The.gameLogic is { gameStarted: true, gameEnded: false } board && !board.AnyBoostersActivated()
            && !GameLogic.IsTutorialActive() && !IngamePopupGeneral.PopupsShown();
        if (isShown && panel.Alpha == 0 && The.levelAbstract is { } level) title.Text = LevelTitle.Of(level);
        panel.Alpha += (isShown ? 1 : -1) * (float)Clock.RealDelta / FadeSeconds;
    }
}
