using System.Numerics;

namespace Mirelglow;

/// <summary>Keeps used scene objects for the next who needs one of their kind.</summary>
public sealed class ObjectPoolManager : SingletonComponent<ObjectPoolManager>
{
    /// <summary>Parked objects by their template.</summary>
    readonly Dictionary<int, List<SceneObject>> _pool = [];
    readonly Dictionary<int, int> templates = [];

    public SceneObject CreateInstance(SceneObject template)
    {
        if (_pool.TryGetValue(template.Id, out var parked))
        {
            // The one that was parked last is the warmest.
            var kept = parked[^1];
            parked.RemoveAt(parked.Count - 1);
            if (parked.Count == 0) _pool.Remove(template.Id);
            kept.Active = true;
            return kept;
        }
        var made = Spawn(template);
        templates[made.Id] = template.Id;
        return made;
    }

    public void DestroyInstance(SceneObject instance)
    {
        int key = templates.GetValueOrDefault(instance.Id, instance.Id);
        if (!_pool.TryGetValue(key, out var parked)) _pool[key] = parked = [];
        parked.Add(instance);
        instance.SetParent(Owner);
        instance.LocalPosition = Vector3.Zero;
        instance.Active = false;
    }
}
