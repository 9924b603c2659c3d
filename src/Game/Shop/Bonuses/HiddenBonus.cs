namespace Mirelglow;

public enum BonusStatus { None = 0, Available = 1, Received = 2 }

/// <summary>A present hidden on the map.</summary>
[MissingTextsAreNone]
public sealed class HiddenBonus : IRecord
{
    [Json] public string? bonusId;
    [Json] public BonusStatus status;
    [Json] public Timestamp receivedAt;
}
