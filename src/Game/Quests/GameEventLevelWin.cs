namespace Mirelglow;

/// <summary>A level was won; without a place when the board tells it.</summary>
public sealed record GameEventLevelWin(Campaign campaign = Campaign.None, int level = 0) : GameEvent
{
    public override GameEventKind GetEventType() => GameEventKind.LevelWin;
}
