namespace Mirelglow;

/// <summary>The world map's controller.</summary>
public sealed class WorldMapLogic : Component
{
    public static void Pause() { }
    public static void Unpause() { }
}
