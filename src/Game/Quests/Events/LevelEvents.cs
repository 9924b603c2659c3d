namespace Mirelglow;

/// <summary>Concerns one level.</summary>
/// <param name="level">Counted from 1 within its campaign.</param>
public abstract record GameEventOfLevel([property: Json] Campaign campaign, [property: Json] int level) : GameEvent
{
    public override int GetHashCode() => Hash((int)campaign * 1000 + level);
    public sealed override string ToString() => $"Event[{GetEventType()},{campaign},{level}]";
}

/// <summary>The player chose a level on the map.</summary>
public sealed record GameEventLevelClick(Campaign campaign, int level) : GameEventOfLevel(campaign, level)
{
    public GameEventLevelClick() : this(Campaign.None, 0) { }

    public override GameEventKind GetEventType() => GameEventKind.LevelClick;

    public static void Integrate()
    {
        CampaignMapEngine.OnSelectLevel += OnLevelClick;
        WorldMapLogic.OnPressPlay += OnLevelClick;
    }

    public static void OnLevelClick(Campaign campaign, int levelIndex) =>
        The.gameEventManager.Fire(new GameEventLevelClick(campaign, levelIndex));
}

/// <summary>The board begins to play.</summary>
public sealed record GameEventLevelStart(Campaign campaign, int level) : GameEventOfLevel(campaign, level)
{
    public GameEventLevelStart() : this(Campaign.None, 0) { }

    public override GameEventKind GetEventType() => GameEventKind.LevelStart;

    public static void Integrate() => GameLogic.OnStartLevel += OnLevelClick;

    public static void OnLevelClick(Campaign campaign, int levelIndex) =>
        The.gameEventManager.Fire(new GameEventLevelStart(campaign, levelIndex));
}

/// <summary>The player leaves a won level. The board tells of each win too, and of the stars that its show has added, without a place.</summary>
public sealed record GameEventLevelWin(Campaign campaign, int level) : GameEventOfLevel(campaign, level)
{
    public GameEventLevelWin() : this(Campaign.None, 0) { }

    public override GameEventKind GetEventType() => GameEventKind.LevelWin;

    public static void Integrate() => WinLevelPopup.OnButtonNextClick += OnLevelClick;

    public static void OnLevelClick(Campaign campaign, int levelIndex) =>
        The.gameEventManager.Fire(new GameEventLevelWin(campaign, levelIndex));
}

/// <summary>A move in a level.</summary>
/// <param name="difficultyLevel">How often the player had completed the level before.</param>
/// <param name="move">Counted from 1.</param>
public sealed record GameEventMatch([property: Json] Campaign campaign, [property: Json] int level,
    [property: Json] int difficultyLevel, [property: Json] int move)
    : GameEvent
{
    public GameEventMatch() : this(Campaign.None, 0, 0, 0) { }

    public override GameEventKind GetEventType() => GameEventKind.Match;
    public override int GetHashCode() => Hash((int)campaign * 100_000 + level * 100 + difficultyLevel * 10 + move);
    public override string ToString() => $"Event[{GetEventType()},{campaign},{level},{difficultyLevel},{move}]";
}
