namespace Mirelglow;

/// <summary>Keeps the player company beside the board, with the level's name and its goal.</summary>
public sealed class MissionCard : Component
{
    const float FadeSeconds = 0.25f;

    public required Panel panel;
    public required LabelWidget title, mission;

    int shownWanted;

    protected override void OnEnabled() => panel.Alpha = 0;

    protected override void OnFrame()
    {
        // Lessons and popups bring the same figures.
        bool isShown = The.gameLogic is { gameStarted: true, gameEnded: false } && !GameLogic.IsTutorialActive()
            && !IngamePopupGeneral.PopupsShown();
        if (isShown && (panel.Alpha == 0 || CountWanted() != shownWanted)) Fill();
        // The hint of a booster that waits for its square stands there.
        mission.Enabled = The.gameLogic?.AnyBoostersActivated() != true;
        panel.Alpha += (isShown ? 1 : -1) * (float)Clock.RealDelta / FadeSeconds;
    }

    void Fill()
    {
        if (The.levelAbstract is not { } level) return;
        title.Text = LevelTitle.Of(level);
        shownWanted = CountWanted();
        // Below the heading two things share a line: five lines would be too small to read.
        string[] lines = level.GetShortTargetText().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        mission.Text = string.Join('\n', lines.Take(1).Concat(lines.Skip(1).Chunk(2).Select(static pair => string.Join("    ", pair))));
    }

    /// <summary>The pieces that are still to be got, of all kinds that the text names.</summary>
    static int CountWanted()
    {
        int count = 0;
        if (The.level?.TargetPieces is not { } pieces) return count;
        foreach (var piece in pieces) count += piece?.Count ?? 0;
        return count;
    }
}
