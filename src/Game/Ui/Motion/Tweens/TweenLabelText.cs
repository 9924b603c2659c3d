using System.Globalization;

namespace Mirelglow;

/// <summary>Counts the number on the label of the same object up or down. The next count goes on from there.</summary>
public sealed class TweenLabelText : Tween
{
    public int from, to;
    /// <summary>The text round the number, "{0}" in its place.</summary>
    public string format = "";
    /// <summary>Shows minutes and seconds.</summary>
    public bool seconds;

    /// <summary>The number shown last.</summary>
    [NotStored] public int currentValue;
    bool hasShown;

    public static TweenLabelText Begin(SceneObject target, float duration, int finalValue)
    {
        var tween = Begin<TweenLabelText>(target, duration);
        tween.from = tween.currentValue;
        tween.to = finalValue;
        tween.Method = EaseMethod.EaseOut;
        tween.ApplyEndIfInstant();
        return tween;
    }

    public string Text
    {
        get => Get<LabelWidget>()?.Text ?? "";
        set { if (Get<LabelWidget>() is { } label)
            label.Text = format == "" ? value : string.Format(CultureInfo.InvariantCulture, format, value); }
    }

    protected override void OnUpdate(float factor, bool isFinished)
    {
        int value = (int)Calc.Lerp(from, to, factor);
        // A text is built only when the number changes.
        if (hasShown && value == currentValue && !isFinished) return;
        (currentValue, hasShown) = (value, true);
        Show();
    }

    /// <summary>Languages write large numbers differently.</summary>
    public void OnLocalize()
    {
        if (hasShown) Show();
    }

    void Show() => Text = seconds ? ClockTimer.Text(currentValue) : Numbers.Write(currentValue);
}
