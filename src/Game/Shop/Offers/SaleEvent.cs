namespace Mirelglow;

/// <summary>A special offer, and where it may come up.</summary>
public sealed class SaleEvent : SpecialEvent
{
    /// <summary>Each a JSON list, kept as a text.</summary>
    [Json] public string? triggerData, offerData;
    /// <summary>The pause after the offer, and how long it stands.</summary>
    [Json] public int cooldownHours, durationHours;
}

public enum SpecialSaleZone { WIN = 0, LOSE = 1, LIFE = 2, WORLDMAP = 3 }

/// <summary>A moment of play at which a sale may begin.</summary>
public sealed class TriggerData : IRecord
{
    [Json] public SpecialSaleZone place;
    /// <summary>Per cent.</summary>
    [Json] public int chance;
}
