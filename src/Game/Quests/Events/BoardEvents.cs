/*
 * Describes what happens on the board as small records that compare by class and values. Each
 * gives its kind and a hash made from its values, to which Hash adds the kind times 1,000,000.
 */
namespace Mirelglow;

/// <summary>A piece or a layer of jelly was destroyed.</summary>
public sealed record GameEventCandyDestroyed(ColorKind color, ItemKind type) : GameEvent
{
    public override GameEventKind GetEventType() => GameEventKind.CandyCollected;
    /// <summary>
    /// Color 2 with type 15 gives 2015, so pairs stay apart while types are below 1000.
    /// </summary>
    public override int GetHashCode() => Hash((int)color * 1000 + (int)type);
    public override string ToString() => $"Event[{GetEventType()}, {color}, {type}]";
}

public sealed record GameEventScoreEarned(int points) : GameEvent
{
    public override GameEventKind GetEventType() => GameEventKind.ScoreIncreased;
    /// <summary>
    /// Points of a million or more can share a hash with another kind; equality still tells them
    /// apart by class and value.
    /// </summary>
    public override int GetHashCode() => Hash(points);
    public override string ToString() => $"Event[{GetEventType()}, {points}]";
}

/// <summary>A booster has had its effect.</summary>
public sealed record GameEventBoosterUsed(SpellKind spell) : GameEvent
{
    public override GameEventKind GetEventType() => GameEventKind.BoosterUsed;
    public override int GetHashCode() => Hash((int)spell);
    public override string ToString() => $"Event[{GetEventType()}, {spell}]";
}

/// <summary>A level was won with more points than ever before.</summary>
public sealed record GameEventScoreBeaten(int newScore) : GameEvent
{
    public override GameEventKind GetEventType() => GameEventKind.ScoreBeaten;
    public override int GetHashCode() => Hash(newScore);
    public override string ToString() => $"Event[{GetEventType()}, {newScore}]";
}
