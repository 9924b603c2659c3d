namespace Mirelglow;

public enum UnlimitedLivesType { None = 0, Hour1 = 100, Day1 = 101, Day3 = 103 }

/// <summary>Sells some hours in which no level costs a life.</summary>
public sealed class BuyUnlimitedLivesButton : PopupBuyButton
{
    public required Button unlimitedButton;
    public LabelWidget? price, duration;
    public UnlimitedLivesType unlimitedLivesType;

    public static string Describe(int hours) => Localization.Format("ProductLives", hours, LanguageUtils.GetUnits(hours, "Hours", null));

    public override void Init()
    {
        var order = Order.For(GetPurchaseKind());
        unlimitedButton.OnClick.Set(() => Purchase(order));
        price?.Text = order.Price;
        duration?.Text = Describe(Payments.HoursOfLives(GetPurchaseKind()));
    }

    /// <summary>No store has a product of one day: that button sells two.</summary>
    public PurchaseKind GetPurchaseKind() => unlimitedLivesType switch
    {
        UnlimitedLivesType.Hour1 => PurchaseKind.purchase_1h_unlimitedlives,
        UnlimitedLivesType.Day3 => PurchaseKind.purchase_72h_unlimitedlives,
        _ => PurchaseKind.purchase_48h_unlimitedlives,
    };
}
