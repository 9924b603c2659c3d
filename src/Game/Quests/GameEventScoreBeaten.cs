namespace Mirelglow;

/// <summary>A level was won with more points than ever before.</summary>
public sealed record GameEventScoreBeaten(int newScore) : GameEvent
{
    public override GameEventKind GetEventType() => GameEventKind.ScoreBeaten;
    public override string ToString() => $"Event[{GetEventType()}, {newScore}]";
}
