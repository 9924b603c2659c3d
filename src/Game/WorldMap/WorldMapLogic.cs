namespace Mirelglow;

/// <summary>The world map's controller.</summary>
public sealed class WorldMapLogic : Component
{
    public static void Pause() { }
    public static void Unpause() { }

    /// <summary>Does nothing without a map.</summary>
    public static void ScrollToCurrentLevel() { }
}
