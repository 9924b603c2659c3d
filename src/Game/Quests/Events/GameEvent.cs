namespace Mirelglow;

/// <summary>
/// Something that happened. Events are equal when they are of one class and hold the same values, because rules of the story
/// and their records in the save are found by them. Those that a rule can answer have a JSON form.
/// </summary>
[Tagged, DecodedBy<AutoJsonDecoderCitybuilder>]
public abstract record GameEvent : IRecord
{
    public abstract GameEventKind GetEventType();

    public override string ToString() => $"GameEvent[{GetEventType()}]";

    // Rules of all kinds share one table: the kind keeps them apart.
    public override int GetHashCode() => Hash(0);
    protected int Hash(int values) => unchecked((int)GetEventType() * 1_000_000 + values);
}
