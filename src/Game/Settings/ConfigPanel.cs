namespace Mirelglow;

/// <summary>The options that unfold over a level.</summary>
public sealed class ConfigPanel : Component
{
    [NotStored] public bool optionPanelShown;
    /// <summary>The panel has no second level that could cover the game.</summary>
    public bool IsOneLevel;

    public static ConfigPanel? instance => Current<ConfigPanel>.Value;

    /// <summary>Its unfolded options lie over the board.</summary>
    public static bool CoversGame() => instance is { optionPanelShown: true, IsOneLevel: false };

    /// <summary>Lines its buttons up again: some depend on the login. Not built yet: it has none.</summary>
    public static void Sync() { }

    public void ToggleSecondLevel() => optionPanelShown = !optionPanelShown;

    protected override void OnAttached() => Current<ConfigPanel>.Value = this;
}
