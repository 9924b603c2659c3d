namespace Mirelglow;

/// <summary>A picture for one kind of background.</summary>
[Data]
public sealed class BackgroundEntry
{
    public BackgroundKind backgroundKind;
    public Sprite? image;
}

/// <summary>The pictures behind the board.</summary>
public sealed class BackgroundSettings : Component
{
    /// <summary>Shows the picture.</summary>
    public SpriteRenderer? uiBackground;
    public List<BackgroundEntry> backgrounds = [];

    public static BackgroundSettings? instance => Current<BackgroundSettings>.Value;
    public static BackgroundSettings? GetInstance() => instance;

    protected override void OnCreated() => Current<BackgroundSettings>.Value = this;

    public Sprite? GetImage(BackgroundKind backgroundKind) => backgrounds.Find(entry => entry.backgroundKind == backgroundKind)?.image;

    /// <summary>A kind without a picture keeps the one that is shown.</summary>
    public void SetBackground(BackgroundKind backgroundKind)
    {
        if (uiBackground != null && GetImage(backgroundKind) is { } image) uiBackground.Sprite = image;
    }
}
