namespace Mirelglow;

/// <summary>The map of one campaign.</summary>
public sealed class CampaignMapEngine : Component
{
    sealed class Place
    {
        public CampaignMapEngine? Instance;
        public Action<Campaign, int>? SelectLevel;
    }

    /// <summary>A level button was pressed: the campaign, and the level's number in it.</summary>
    public static event Action<Campaign, int> OnSelectLevel
    {
        add => Host.Current.State<Place>().SelectLevel += value;
        remove => Host.Current.State<Place>().SelectLevel -= value;
    }

    /// <summary>Holds the level buttons.</summary>
    public SceneObject? Levels;
    /// <summary>The map hears taps, drags and keys. The story switches it off for a while.</summary>
    [NotStored] public bool activeClickable = true;

    public static CampaignMapEngine? GetInstance() => Host.Current.State<Place>().Instance.Alive();

    protected override void OnAttached() => Host.Current.State<Place>().Instance = this;
}
