namespace Mirelglow;

/// <summary>Fills the progress bar on the same object.</summary>
public sealed class TweenFillProgress : TweenFill
{
    public override float Value
    {
        get => Get<ProgressBar>()?.Value ?? 0;
        set { if (Get<ProgressBar>() is { } bar) bar.Value = value; }
    }
}

/// <summary>Fills the sprite on the same object.</summary>
public sealed class TweenFillSprite : TweenFill
{
    public override float Value
    {
        get => Get<SpriteWidget>()?.FillAmount ?? 0;
        set { if (Get<SpriteWidget>() is { } sprite) sprite.FillAmount = value; }
    }
}
