using System.Numerics;

namespace Glow;

/// <summary>Deep copies of object trees: what a copy shares, what it takes over, what it starts afresh.</summary>
static class Copying
{
    public static T Spawn<T>(T original, SceneObject? parent) where T : Entity => throw new NotImplementedException();

    public static T Spawn<T>(T original, SceneObject? parent, Vector3 worldPosition, Quaternion worldRotation) where T : Entity =>
        throw new NotImplementedException();

    public static T AddChild<T>(SceneObject parent, T original) where T : Entity => throw new NotImplementedException();
}
