namespace Mirelglow;

public enum PurchaseType
{
    Consumable = 0,
    NonConsumable = 1,
    Subscription = 2,
}

/// <summary>What a product costs and gives.</summary>
public sealed class ItemPrice : IRecord
{
    /// <summary>In the partner's own currency.</summary>
    [Json] public float price;
    [Json] public int baseRubies, bonusRubies;
    [Json] public float priceUsd;
    /// <summary>The store's number of the product; 0 where the store needs none.</summary>
    [Json] public int productId;
    /// <summary>Kept out of the list of packs on sale.</summary>
    [Json] public bool hidden;
    /// <summary>Per cent, as shown on offers.</summary>
    [Json] public int discount;
    /// <summary>Per cent off every booster while a subscription runs. Other products have 1, which nothing reads.</summary>
    [Json] public float boosterDiscount;
    [Json] public bool givesNoAds;
    [Json] public PurchaseType purchaseType;

    public ItemPrice() { }

    public ItemPrice(float price, int baseRubies, int bonusRubies, float priceUsd, int productId = 0, bool hidden = false,
        bool givesNoAds = false, float boosterDiscount = 1, PurchaseType type = PurchaseType.Consumable)
    {
        this.price = price;
        this.baseRubies = baseRubies;
        this.bonusRubies = bonusRubies;
        this.priceUsd = priceUsd;
        this.productId = productId;
        this.hidden = hidden;
        this.givesNoAds = givesNoAds;
        this.boosterDiscount = boosterDiscount;
        purchaseType = type;
    }

    public static ItemPrice ConstructWithDiscount(float price, int baseRubies, int bonusRubies, float priceUsd, int discount,
        int productId = 0, bool hidden = false, bool givesNoAds = false, float boosterDiscount = 1,
        PurchaseType type = PurchaseType.Consumable) =>
        new(price, baseRubies, bonusRubies, priceUsd, productId, hidden, givesNoAds, boosterDiscount, type) { discount = discount };

    public int GetValue() => baseRubies + bonusRubies;
}
