namespace Mirelglow;

/// <summary>A set of popups, faces and music that a scene can use.</summary>
public sealed class PrefabConfig : Component
{
    public List<SceneObject> Popups = [];
}
