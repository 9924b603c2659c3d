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

/// <summary>Keeps the sales that apply to the player.</summary>
public static class SpecialSaleManager
{
    public static List<SaleEvent> Sales => Host.Current.State<List<SaleEvent>>();

    public static void SetConfig(SaleEvent sale) => Sales.Add(sale);
    public static void ClearSpecialEvents() => Sales.Clear();

    /// <summary>Gives a sale its chance to come up. Not built yet: none does.</summary>
    public static void Trigger(SpecialSaleZone zone) { }
}
