namespace Mirelglow;

/// <summary>Gives its object's label the look of another one.</summary>
public sealed class LabelFontStyle : Component
{
    /// <summary>Forgotten once it was copied.</summary>
    public LabelWidget? sample;

    protected override void OnCreated() => ApplyStyle();

    public void SetSample(LabelWidget label)
    {
        sample = label;
        ApplyStyle();
    }

    public void ApplyStyle()
    {
        if (Get<LabelWidget>() is not { } label || Get<LabelFontStyle>() != this) DestroyNow(this);
        else if (sample != null) label.CopyStyle(sample);
        sample = null;
    }
}
