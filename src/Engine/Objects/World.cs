namespace Glow;

/// <summary>All objects of the loaded scenes, their hooks and their ends.</summary>
public sealed class World
{
    internal void Destroy(Entity? entity, float seconds = 0) => throw new NotImplementedException();
    internal void DestroyNow(Entity? entity) => throw new NotImplementedException();
    internal void KeepAcrossScenes(SceneObject target) => throw new NotImplementedException();
}
