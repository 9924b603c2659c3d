namespace Mirelglow;

/// <summary>Notes on a map's back button where it leads. The map binds the button itself.</summary>
public sealed class WorldmapBackButtonHelper : Component
{
    public Scenes sceneToOpen;
}
