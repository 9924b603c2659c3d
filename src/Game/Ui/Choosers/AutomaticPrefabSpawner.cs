namespace Mirelglow;

/// <summary>Puts a copy of the template in its own place when the scene begins.</summary>
public sealed class AutomaticPrefabSpawner : Component
{
    public SceneObject? prefab;

    protected override void OnCreated()
    {
        if (prefab == null) Log.Warning("Prefab not set for AutomaticPrefabSpawner");
        else AutoPrefabReplacer.Replace(Owner, prefab);
    }
}
