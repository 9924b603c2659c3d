namespace Mirelglow;

/// <summary>A number on a label that runs to its new value instead of jumping.</summary>
sealed class NumberLabel(LabelWidget label)
{
    const double CountingSeconds = 0.5;

    ValueTween? running;
    double heldUntil;

    /// <summary>With the value's place as {0}; empty shows the value alone.</summary>
    public string Format { get; init; } = "";

    public bool Shows(string text) => label.Text == text;
    public string TextOf(object value) => string.Format(Numbers.InTexts, Format == "" ? "{0}" : Format, value);

    public void Set(string text)
    {
        running?.Stop();
        label.Text = text;
    }

    public void RunTo(int number)
    {
        running?.Stop();
        if (!Numbers.TryRead(label.Text, out int from) || from == number)
        {
            label.Text = TextOf(number);
            return;
        }
        running = ValueTween.Number(label.Owner, from, number, CountingSeconds, value => label.Text = TextOf((int)MathF.Round(value)))
            .RealTime().Ease(ValueEase.QuadOut).After(Math.Max(0, heldUntil - Clock.Real));
    }

    /// <summary>The old number stands for so many real seconds before it runs.</summary>
    public void Hold(double seconds)
    {
        heldUntil = Clock.Real + seconds;
        running?.After(seconds);
    }
}
