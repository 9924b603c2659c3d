namespace Mirelglow;

/// <summary>The looks and templates that the interface of a scene uses.</summary>
[HookOrder(-300)]
public sealed class GuiSettings : Component
{
    sealed class Place
    {
        public GuiSettings? Instance;
    }

    /// <summary>What covers the screen while a scene changes.</summary>
    public PreloadScreen? preloadScreenPrefab;
    /// <summary>Made on first use.</summary>
    public Music? prefabMusic;
    public VolumeSettings? prefabVolumeSettings;
    public MusicManager? musicManager;
    /// <summary>Shows all texts in upper case.</summary>
    public bool uppercaseLocalizationTextes;

    /// <summary>The scene's settings, if it has any.</summary>
    public static GuiSettings? GetInstance() => Host.Current.State<Place>().Instance.Alive();

    protected override void OnAttached() => Host.Current.State<Place>().Instance = this;

    protected override void OnCreated() => musicManager?.ManualAwake();
}
