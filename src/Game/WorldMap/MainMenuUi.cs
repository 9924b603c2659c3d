namespace Mirelglow;

/// <summary>The main menu's controls.</summary>
public sealed class MainMenuUi : Component
{
    /// <summary>Shows on the play button how far the next scene has loaded; nothing without a main menu.</summary>
    public static void SetProgress(float progress) { }
}
