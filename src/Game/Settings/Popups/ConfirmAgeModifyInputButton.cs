using System.Globalization;

namespace Mirelglow;

/// <summary>A key of the age's keypad.</summary>
public sealed class ConfirmAgeModifyInputButton : Component, IClickListener
{
    const int Oldest = 99;

    /// <summary>The age, which it changes.</summary>
    public required LabelWidget label;
    /// <summary>Takes the last digit back. Every other key types what stands on it.</summary>
    public bool isBack;

    public void OnClick() =>
        label.Text = isBack ? label.Text[..Math.Max(0, label.Text.Length - 1)] : With(Owner.InChildren<LabelWidget>()!.Text);

    string With(string digit) => !int.TryParse(label.Text + digit, CultureInfo.InvariantCulture, out int age) ? ""
        : age > Oldest ? digit
        : age.ToString(CultureInfo.InvariantCulture);
}
