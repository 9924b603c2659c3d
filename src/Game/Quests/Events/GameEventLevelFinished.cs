namespace Mirelglow;

/// <summary>
/// All goals of a level are met; its stars and points may still grow. Events compare by the level's definition, if they have
/// one, and by the outcome.
/// </summary>
public sealed record GameEventLevelFinished : GameEvent
{
    readonly LevelConfig? levelConfig;
    readonly bool win;
    readonly Campaign campaign;
    readonly int level, stars, points, movesLeft;

    public GameEventLevelFinished() { }

    public GameEventLevelFinished(LevelConfig levelConfig, bool win) => (this.levelConfig, this.win) = (levelConfig, win);

    public GameEventLevelFinished(Campaign campaign, int level, int stars, int points, int movesLeft, bool win)
    {
        this.campaign = campaign;
        this.level = level;
        this.stars = stars;
        this.points = points;
        this.movesLeft = movesLeft;
        this.win = win;
    }

    public (Campaign Campaign, int Level) GetLevelData() => (campaign, level);
    public bool IsWon => win;
    public int GetPoints() => points;
    public int GetStars() => stars;
    public int GetMovesLeft() => movesLeft;

    public override GameEventKind GetEventType() => GameEventKind.LevelFinished;

    public bool Equals(GameEventLevelFinished? other) =>
        other != null && levelConfig.Alive() == other.levelConfig.Alive() && win == other.win;

    public override int GetHashCode() => Hash(unchecked((levelConfig.Alive()?.GetHashCode() ?? 0) * 10)) | (win ? 1 : 0);
    public override string ToString() => $"Event[{GetEventType()}, {levelConfig.Alive()?.Owner.Name}, win {win}]";
}
