namespace Mirelglow;

/// <summary>
/// Something that happened. Events compare by class and values, because rules of the story and their records in the save
/// are found by them. Those that a rule can answer have a JSON form.
/// </summary>
[Tagged, DecodedBy<AutoJsonDecoderCitybuilder>]
public abstract record GameEvent : IRecord
{
    public abstract GameEventKind GetEventType();

    public override string ToString() => $"GameEvent[{GetEventType()}]";
}

/// <summary>When and how often a rule of the story has run.</summary>
public sealed class GameEventProgress : IRecord
{
    /// <summary>Unix seconds.</summary>
    [Json] public int occurLastTime;
    [Json] public int occurTimes;
}
