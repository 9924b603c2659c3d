namespace Mirelglow;

/// <summary>A level was won or lost. Without a level definition events compare by their outcome only.</summary>
public sealed record GameEventLevelFinished(LevelConfig? levelConfig, Campaign campaign, int level, int stars, int points, int movesLeft, bool win) : GameEvent
{
    public GameEventLevelFinished(Campaign campaign, int level, int stars, int points, int movesLeft, bool win)
        : this(null, campaign, level, stars, points, movesLeft, win) { }

    public override GameEventKind GetEventType() => GameEventKind.LevelFinished;
    public bool Equals(GameEventLevelFinished? other) => other != null && levelConfig == other.levelConfig && win == other.win;
    public override int GetHashCode() => HashCode.Combine(levelConfig.Alive(), win);
}
