namespace Mirelglow;

/// <summary>A gift, a request or a message from a friend.</summary>
public sealed class GiftResponse : IRecord
{
    [Json] public string? id;
    [Json] public GiftType type;
    /// <summary>The words of a message.</summary>
    [Json] public string? data;
}
