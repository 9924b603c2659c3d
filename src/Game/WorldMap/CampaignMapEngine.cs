namespace Mirelglow;

/// <summary>The map of one campaign.</summary>
public sealed class CampaignMapEngine : Component
{
    sealed class Place
    {
        public CampaignMapEngine? Instance;
    }

    /// <summary>Holds the level buttons.</summary>
    public SceneObject? Levels;

    public static CampaignMapEngine? GetInstance() => Host.Current.State<Place>().Instance.Alive();

    protected override void OnAttached() => Host.Current.State<Place>().Instance = this;
}
