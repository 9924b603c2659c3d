namespace Mirelglow;

/// <summary>A save will be loaded or reset: whoever holds on to the old one lets go.</summary>
public sealed record GameEventBeforeProgressLoad : GameEvent
{
    public override GameEventKind GetEventType() => GameEventKind.BeforeProgressLoad;
    public override string ToString() => $"Event[{GetEventType()}]";
}

/// <summary>A save stands ready.</summary>
public sealed record GameEventProgressLoaded : GameEvent
{
    public override GameEventKind GetEventType() => GameEventKind.ProgressLoaded;
    public override string ToString() => $"Event[{GetEventType()}]";
}
