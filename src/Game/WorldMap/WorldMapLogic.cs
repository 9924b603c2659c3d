namespace Mirelglow;

/// <summary>The world map's controller.</summary>
public sealed class WorldMapLogic : Component
{
    sealed class Place
    {
        public WorldMapLogic? Instance;
        public Action<Campaign, int>? WorldMapShow, WorldMapShowLocal, PressPlay;
    }

    /// <summary>The map is set up: its campaign, and the next level's total number.</summary>
    public static event Action<Campaign, int> OnWorldMapShow
    {
        add => Host.Current.State<Place>().WorldMapShow += value;
        remove => Host.Current.State<Place>().WorldMapShow -= value;
    }

    /// <summary>The same with the next level's number within the campaign, if it has one.</summary>
    public static event Action<Campaign, int> OnWorldMapShowLocal
    {
        add => Host.Current.State<Place>().WorldMapShowLocal += value;
        remove => Host.Current.State<Place>().WorldMapShowLocal -= value;
    }

    /// <summary>The play button: the campaign and number of the current level.</summary>
    public static event Action<Campaign, int> OnPressPlay
    {
        add => Host.Current.State<Place>().PressPlay += value;
        remove => Host.Current.State<Place>().PressPlay -= value;
    }

    public LevelModifierStrategyAbstract? LevelModifierStrategy;
    /// <summary>The play button answers. The story switches it off for a while.</summary>
    [NotStored] public bool activeClickable = true;
    public MailTutorialBubble? mailTutorialBubble;

    /// <summary>None without a map.</summary>
    public static WorldMapLogic? GetInstance() => Host.Current.State<Place>().Instance.Alive();

    protected override void OnAttached() => Host.Current.State<Place>().Instance = this;

    public static void Pause() { }
    public static void Unpause() { }

    public void ScrollToLevel(CampaignLevelIndex place, bool instant) { }

    /// <summary>Moves what lies over the map out of sight and back, in so many seconds.</summary>
    public static void HideUI(float time) { }

    public static void UnhideUI(float time, Action? onFinish, bool checkPopups)
    {
        GuiBase.uiHidden = false;
        onFinish?.Invoke();
    }
}
