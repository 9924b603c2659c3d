namespace Mirelglow;

/// <summary>Offers one exchange: so many rubies for so much.</summary>
public abstract class ExactExchangePopup : RubyExchangePopup
{
    const int PlainHeight = 280, DescribedHeight = 500;

    public Button exchangeButton;
    public LabelWidget rubyCount, goldCount, descr, ButtonLabel;
    /// <summary>For a button that is as large as its words.</summary>
    public SpriteWidget? ButtonBack;
    /// <summary>Holds the amounts and the description.</summary>
    public Widget window;
    public int rubiesExchange;
    /// <summary>What the rubies bring.</summary>
    [NotStored] public int goldExchange;

    protected abstract int AmountFor(int rubies);
    protected abstract bool Convert(int rubies);

    public void SetRubies(int rubies)
    {
        (rubiesExchange, goldExchange) = (rubies, AmountFor(rubies));
        SetLabels();
    }

    public void SetLabels()
    {
        rubyCount.Text = Rubies(rubiesExchange);
        goldCount.Text = Amount(goldExchange);
        UIUtils.Localize(ButtonLabel, onConvert != null ? "ExchangeRubiesAndBuy" : "ExchangeRubies");
        if (ButtonBack != null) LabelSizeListener.SetButtonSize(ButtonBack, ButtonLabel, paddingX: 40, paddingY: 16);
    }

    /// <summary>There is one description: any key shows it.</summary>
    public void SetDescrKey(string? key)
    {
        descr.Owner.Active = !string.IsNullOrEmpty(key);
        if (descr.Owner.Active) UIUtils.Localize(descr, "YouNeedMoreGoldDescr2");
        window.Height = descr.Owner.Active ? DescribedHeight : PlainHeight;
    }

    protected override void ManualStart()
    {
        SetRubies(rubiesExchange);
        InitButtons();
    }

    public void InitButtons() => exchangeButton.OnClick.Set(() => Exchange(goldExchange, () => Convert(rubiesExchange)));
}

/// <summary>Just enough gold for something that the player wants.</summary>
public sealed class BuyGoldScreenNew : ExactExchangePopup
{
    protected override RewardType Currency => RewardType.GOLD;
    protected override int AmountFor(int rubies) => rubies * The.rubySetup.RubiesToGoldRatio;
    protected override bool Convert(int rubies) => Integration.ConvertRubies(rubies);

    public static bool PopupExists() => PopupManager.PopupExists<BuyGoldScreenNew>();

    /// <param name="gold">The price of that thing.</param>
    public static void ShowPopup(int gold, string? descrKey, Action? onClose, Action? onConvert)
    {
        if (Prepare<BuyGoldScreenNew>(onClose, onConvert) is not { } popup) return;
        popup.SetGold(gold);
        popup.SetDescrKey(descrKey);
        popup.StartAnimation();
    }

    public void SetGold(int price)
    {
        int missing = Math.Max(1, price - (The.progress?.GetCurrentGold() ?? 0));
        SetRubies((int)Math.Ceiling((double)missing / The.rubySetup.RubiesToGoldRatio));
    }
}

/// <summary>Stars for the rubies that its template names.</summary>
public sealed class BuyStarsPopup : ExactExchangePopup
{
    protected override RewardType Currency => RewardType.STARS;
    protected override int AmountFor(int rubies) => rubies / The.rubySetup.StarToRubyRatio;
    protected override bool Convert(int rubies) => Integration.ConvertRubiesToStars(rubies);

    public static bool PopupExists() => PopupManager.PopupExists<BuyStarsPopup>();

    public static void ShowPopup(Action? onClose, Action? onConvert)
    {
        if (PopupExists()) Prepare<BuyStarsPopup>(onClose, onConvert)?.StartAnimation();
        else Log.Info("BuyScreenNew not found!");
    }
}
