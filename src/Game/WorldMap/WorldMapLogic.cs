namespace Mirelglow;

/// <summary>The world map's controller.</summary>
public sealed class WorldMapLogic : Component
{
    sealed class Place
    {
        public WorldMapLogic? Instance;
    }

    /// <summary>None without a map.</summary>
    public static WorldMapLogic? GetInstance() => Host.Current.State<Place>().Instance.Alive();

    protected override void OnAttached() => Host.Current.State<Place>().Instance = this;

    public static void Pause() { }
    public static void Unpause() { }

    public void ScrollToLevel(CampaignLevelIndex place, bool instant) { }
}
