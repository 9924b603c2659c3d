/*
 * Ties a product to its ItemPrice for JSON; value may be null.
 */
namespace Mirelglow;

public sealed class PurchaseItemPricePair : IRecord
{
    [Json] public PurchaseKind purchaseKind;
    [Json] public ItemPrice? value;
}
