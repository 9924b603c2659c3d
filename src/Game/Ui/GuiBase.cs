namespace Mirelglow;

/// <summary>The way to the interface of whatever scene is open.</summary>
public static partial class GuiBase
{
    public static void ResizeScreen() { }

    /// <summary>Hides what lies over the scene; the action follows when it is gone.</summary>
    public static void HideUI(Action? finished) => finished?.Invoke();
    public static void UnhideUI(Action? finished, bool checkPopups) => finished?.Invoke();

    /// <summary>A guided lesson allows presses on what it shows only.</summary>
    public static bool IsUIInputAllowedForElement(string element) => true;
}
