namespace Mirelglow;

/// <summary>The options that unfold over a level.</summary>
public sealed class ConfigPanel : Component
{
    sealed class Place
    {
        public ConfigPanel? Instance;
    }

    [NotStored] public bool optionPanelShown;
    /// <summary>The panel has no second level that could cover the game.</summary>
    public bool IsOneLevel;

    public static ConfigPanel? instance => Host.Current.State<Place>().Instance.Alive();

    /// <summary>Its unfolded options lie over the board.</summary>
    public static bool CoversGame() => instance is { optionPanelShown: true, IsOneLevel: false };

    protected override void OnAttached() => Host.Current.State<Place>().Instance = this;
}
