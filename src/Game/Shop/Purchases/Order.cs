namespace Mirelglow;

/// <summary>
/// What the player asked to buy, with its goods as they were shown. It travels through the store and comes back as the
/// receipt, so a sale that ends meanwhile changes nothing.
/// </summary>
public sealed class Order : IRecord
{
    [Json] public string id = Guid.NewGuid().ToString("N");
    /// <summary>The one that is charged.</summary>
    [Json] public PurchaseKind product;
    [Json] public int rubies;
    [Json] public OfferData? offer;
}
