namespace Mirelglow;

/// <summary>A component with ways to the templates of the content.</summary>
public abstract class Script : Component
{
    /// <summary>None when there is no such template.</summary>
    public static SceneObject? GetPrefab(string name) => Assets.Load<SceneObject>(name);

    public static SceneObject? InstantiatePrefab(string name) => GetPrefab(name) is { } template ? Spawn(template) : null;

    /// <exception cref="InvalidOperationException">The object has no such component.</exception>
    public T GetComponentAssert<T>() where T : Component =>
        Get<T>() ?? throw new InvalidOperationException($"Cannot find component {typeof(T).Name}");
}
