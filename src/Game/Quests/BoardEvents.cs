namespace Mirelglow;

/// <summary>A piece or a layer of jelly was destroyed.</summary>
public sealed record GameEventCandyDestroyed(ColorKind color, ItemKind type) : GameEvent
{
    public override GameEventKind GetEventType() => GameEventKind.CandyCollected;
}

public sealed record GameEventScoreEarned(int points) : GameEvent
{
    public override GameEventKind GetEventType() => GameEventKind.ScoreIncreased;
}

/// <summary>A booster has had its effect.</summary>
public sealed record GameEventBoosterUsed(SpellKind spell) : GameEvent
{
    public override GameEventKind GetEventType() => GameEventKind.BoosterUsed;
}
