namespace Mirelglow;

/// <summary>A span of years to pick.</summary>
public sealed class ConfirmAgeRangeButton : Component
{
    public required LabelWidget label;
    /// <summary>0 leaves that end open.</summary>
    public int from, to;

    public void ShowRange() =>
        label.Text = from == 0 ? Localization.Format("confirmAgeUnder", to)
            : to == 0 ? Localization.Format("confirmAgeOver", from) : Localization.Format("confirmAgeBetween", from, to);
}
