using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Glow;

/// <summary>
/// Whatever can be destroyed while others still hold it: scene objects, components, asset objects.
/// A destroyed entity equals null. Pattern tests, <c>?.</c> and <c>??</c> bypass that: use <c>Alive()</c> there.
/// </summary>
public abstract class Entity
{
    [ThreadStatic] static int lastId;

    protected Entity() => Id = ++lastId;

    /// <summary>Never reused during a run: the identity for maps and pools.</summary>
    public int Id { get; }

    public abstract string Name { get; set; }

    public bool IsDestroyed { get; internal set; }

    /// <summary>It will be destroyed soon. Until then it works, but nothing new is built on it.</summary>
    internal bool IsCondemned;

    /// <summary>While a tree is copied, the copy of this part of it.</summary>
    internal Entity? Twin;

    [DoesNotReturn]
    internal void ThrowDestroyed() => throw new InvalidOperationException($"{this} was destroyed and cannot be used any more.");

    public static bool operator ==(Entity? a, Entity? b) =>
        a is null || a.IsDestroyed ? b is null || b.IsDestroyed : ReferenceEquals(a, b);

    public static bool operator !=(Entity? a, Entity? b) => !(a == b);

    public sealed override bool Equals(object? other) => ReferenceEquals(this, other);

    public sealed override int GetHashCode() => Id;

    public override string ToString() => $"{Name} ({GetType().Name})";

    /// <summary>Copies a template or a live object, and answers the copy of what was given.</summary>
    public static T Spawn<T>(T original) where T : Entity => Copying.Spawn(original, null);

    /// <summary>The copy keeps the local placement of the original below its new parent.</summary>
    public static T Spawn<T>(T original, SceneObject? parent) where T : Entity => Copying.Spawn(original, parent);

    public static T Spawn<T>(T original, SceneObject? parent, Vector3 worldPosition, Quaternion worldRotation) where T : Entity =>
        Copying.Spawn(original, parent, worldPosition, worldRotation);

    /// <summary>A copy at the parent's origin, unturned, at scale 1 and wholly on the parent's layer.</summary>
    public static T AddChild<T>(SceneObject parent, T original) where T : Entity => Copying.AddChild(parent, original);

    /// <summary>Takes effect at the end of the frame; until then the entity exists and gets its calls.</summary>
    public static void Destroy(Entity? entity) => Host.Current.World.Destroy(entity);

    /// <summary>The delay counts scaled time.</summary>
    public static void Destroy(Entity? entity, float seconds) => Host.Current.World.Destroy(entity, seconds);

    public static void DestroyNow(Entity? entity) => Host.Current.World.DestroyNow(entity);

    /// <summary>The object survives scene changes; a marked child becomes a root at the change.</summary>
    public static void KeepAcrossScenes(SceneObject target) => Host.Current.World.KeepAcrossScenes(target);
}

public static class EntityExtensions
{
    /// <summary>The entity, or a true null when it was destroyed: the only safe form with <c>?.</c> and <c>??</c>.</summary>
    public static T? Alive<T>(this T? entity) where T : class =>
        entity is Entity { IsDestroyed: true } ? null : entity;
}
