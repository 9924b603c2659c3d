namespace Mirelglow;

/// <summary>Keeps used scene objects for the next who needs one of their kind.</summary>
public sealed class ObjectPoolManager : SingletonComponent<ObjectPoolManager>
{
    public SceneObject CreateInstance(SceneObject template) => throw new NotImplementedException();
    public void DestroyInstance(SceneObject instance) => throw new NotImplementedException();
}
