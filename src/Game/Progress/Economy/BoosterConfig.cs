namespace Mirelglow;

/// <summary>A booster on sale.</summary>
public sealed class BoosterConfig(int price, int count)
{
    /// <summary>How many one purchase gives.</summary>
    public int count = count;
    /// <summary>In rubies, with the discount of the moment.</summary>
    public int price = price;
    /// <summary>In rubies, without discount.</summary>
    public int ogPrice = price;

    /// <param name="discount">Per cent of the full price; discounts don't add up.</param>
    public void ApplyDiscount(float discount) => price = discount == 0 ? ogPrice : (int)(ogPrice + ogPrice / -100f * discount);
}
