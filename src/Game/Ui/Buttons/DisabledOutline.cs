namespace Mirelglow;

/// <summary>The words on a button take the grey button's edge tone while it is disabled.</summary>
public sealed class DisabledOutline : Component
{
    public required Button button;
    public Color usual, disabled = Color.Parse("#4C4468");

    bool showsDisabled;

    protected override void OnLateFrame()
    {
        if (showsDisabled == (button.State == ButtonState.Disabled)) return;
        showsDisabled = !showsDisabled;
        var (from, to) = showsDisabled ? (usual, disabled) : (disabled, usual);
        foreach (var label in Owner.AllInChildren<LabelWidget>(inactiveToo: true))
            if (label.Style.EffectTop == from) label.Style.EffectTop = label.Style.EffectBottom = to;
    }
}
