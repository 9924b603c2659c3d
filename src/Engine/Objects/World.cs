namespace Glow;

/// <summary>All objects of the loaded scenes, their hooks and their ends.</summary>
public sealed class World
{
    /// <summary>
    /// The enabled components of this class on active objects, in hook order, then in order of creation. Kept up to date
    /// cheaply: for layers that walk over all cameras, renderers or tweens each frame. Valid until the next call for the same class.
    /// </summary>
    public ReadOnlySpan<T> Active<T>() where T : Component => throw new NotImplementedException();

    public IReadOnlyList<SceneObject> Roots => throw new NotImplementedException();

    internal T? First<T>() where T : class => throw new NotImplementedException();
    internal List<T> FindAll<T>() where T : class => throw new NotImplementedException();
    internal SceneObject? FindActive(string name) => throw new NotImplementedException();

    internal void Destroy(Entity? entity, float seconds = 0) => throw new NotImplementedException();
    internal void DestroyNow(Entity? entity) => throw new NotImplementedException();
    internal void KeepAcrossScenes(SceneObject target) => throw new NotImplementedException();
}
