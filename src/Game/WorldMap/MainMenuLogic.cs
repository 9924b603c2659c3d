namespace Mirelglow;

/// <summary>The main menu's controller.</summary>
public sealed class MainMenuLogic : Component
{
    public static void Pause() { }
    public static void Unpause() { }
}
