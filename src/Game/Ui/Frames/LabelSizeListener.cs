namespace Mirelglow;

/// <summary>Makes a sprite as large as the label on this object needs it.</summary>
public sealed class LabelSizeListener : Component
{
    public SpriteWidget? sprite;
    public int paddingX = 40, paddingY = 16;
    [NotStored] public LabelWidget? buttonLabel;

    protected override void OnSceneStart()
    {
        buttonLabel = Get<LabelWidget>();
        if (sprite != null && buttonLabel != null) SetButtonSize(sprite, buttonLabel, paddingX, paddingY);
    }

    public static void SetButtonSize(SpriteWidget sprite, LabelWidget label, int paddingX, int paddingY)
    {
        // A label that grows with its words takes their size only at the next layout.
        var size = label.Overflow == TextOverflow.Grow ? label.NaturalSize : label.Size;
        sprite.Width = (int)MathF.Ceiling(size.X) + paddingX;
        sprite.Height = (int)MathF.Ceiling(size.Y) + paddingY;
    }
}
