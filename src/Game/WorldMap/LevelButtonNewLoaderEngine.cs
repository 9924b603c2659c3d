namespace Mirelglow;

/// <summary>A place on the map that gets its level button when it comes into view.</summary>
public class LevelButtonNewLoaderEngine : Component
{
    public Campaign campaign;
}
