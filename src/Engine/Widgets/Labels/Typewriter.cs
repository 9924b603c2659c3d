namespace Glow;

/// <summary>Lets the label of its object appear letter by letter.</summary>
public sealed class Typewriter : Component
{
    public float LettersPerSecond = 40;

    /// <summary>Goes on while the game stands still.</summary>
    public bool RealTime = true;
    public HandlerList OnFinished = new();

    LabelWidget? label;
    string text = "";
    double shown;

    public bool IsWriting { get; private set; }

    /// <summary>Begins with the present text from its first letter.</summary>
    public void Restart()
    {
        label = Owner.Get<LabelWidget>();
        if (label == null) return;
        (text, shown, IsWriting) = (label.Text, 0, true);
        label.VisibleGlyphs = 0;
    }

    /// <summary>Shows the rest at once.</summary>
    public void Finish()
    {
        if (!IsWriting) return;
        IsWriting = false;
        if (label != null) label.VisibleGlyphs = -1;
        OnFinished.Raise(this);
    }

    protected internal override void OnEnabled() => Restart();

    protected internal override void OnDisabled()
    {
        IsWriting = false;
        if (label != null) label.VisibleGlyphs = -1;
    }

    protected internal override void OnFrame()
    {
        if (label == null) return;
        if (label.Text != text) Restart();
        if (!IsWriting) return;
        shown += LettersPerSecond * (RealTime ? Clock.RealDelta : Clock.ScaledDelta);
        if (shown >= label.GlyphCount) Finish();
        else label.VisibleGlyphs = (int)shown;
    }
}
