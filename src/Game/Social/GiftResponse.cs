namespace Mirelglow;

/// <summary>A gift, a request or a message from a friend.</summary>
public sealed class GiftResponse : IRecord
{
    [Json] public long id;
    [Json] public GiftType type;
}
