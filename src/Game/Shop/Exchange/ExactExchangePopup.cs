namespace Mirelglow;

/// <summary>Offers one exchange: so many rubies for so much.</summary>
public abstract class ExactExchangePopup : RubyExchangePopup
{
    const int PlainHeight = 280, DescribedHeight = 500;

    public required Button exchangeButton;
    public required LabelWidget rubyCount, goldCount, descr, ButtonLabel;
    /// <summary>For a button that is as large as its words.</summary>
    public SpriteWidget? ButtonBack;
    /// <summary>Holds the amounts and the description.</summary>
    public required Widget window;
    public int rubiesExchange;
    /// <summary>What the rubies bring.</summary>
    [NotStored] public int goldExchange;

    protected abstract int AmountFor(int rubies);
    protected abstract bool Convert(int rubies);

    public void SetRubies(int rubies)
    {
        rubiesExchange = rubies;
        goldExchange = AmountFor(rubies);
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
