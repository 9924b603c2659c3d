namespace Mirelglow;

/// <summary>A picture for one kind of background.</summary>
[Data]
public sealed class BackgroundEntry
{
    public BackgroundKind kind;
    public Sprite? sprite;
}

/// <summary>The pictures behind the board.</summary>
public sealed class BackgroundSettings : Component
{
    sealed class Place
    {
        public BackgroundSettings? Instance;
    }

    public SpriteRenderer? uiBackground;
    public List<BackgroundEntry> backgrounds = [];

    public static BackgroundSettings? instance => Host.Current.State<Place>().Instance.Alive();

    protected override void OnCreated() => Host.Current.State<Place>().Instance = this;

    /// <summary>A kind without a picture keeps the one that is shown.</summary>
    public void SetBackground(BackgroundKind kind)
    {
        if (uiBackground != null && backgrounds.Find(entry => entry.kind == kind) is { } entry) uiBackground.Sprite = entry.sprite;
    }
}
