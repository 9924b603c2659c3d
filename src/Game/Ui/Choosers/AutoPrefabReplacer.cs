namespace Mirelglow;

/// <summary>Puts a copy of the template in its own place when the scene begins.</summary>
public sealed class AutoPrefabReplacer : Component
{
    public SceneObject? prefab;

    protected override void OnCreated()
    {
        if (prefab != null) Replace(Owner, prefab);
    }

    internal static void Replace(SceneObject place, SceneObject template)
    {
        Spawn(template, place.Parent, place.Position, place.Rotation);
        Destroy(place);
    }
}
