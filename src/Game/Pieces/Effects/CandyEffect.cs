using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>An effect that goes when its particles have ended. A cascade needs many at once, so the next one uses it again.</summary>
public sealed class CandyEffect : Component
{
    const float UsualTime = 0.5f;

    /// <summary>Just before the end.</summary>
    [NotStored] public Action? OnDestory;

    bool isPooled;

    /// <summary>Shows an effect among the pieces. Without a template the end comes at once.</summary>
    public static SceneObject? Show(SceneObject? template, Vector3 position, Action? onDestroy = null)
    {
        if (template == null || The.gameLogic?.PiecesHolder is not { } holder)
        {
            onDestroy?.Invoke();
            return null;
        }
        var shown = ObjectPoolManager.Exists ? ObjectPoolManager.Singleton!.CreateInstance(template) : Spawn(template);
        shown.SetParent(holder, keepWorld: false);
        shown.Position = position;
        shown.LocalScale = template.LocalScale;
        var effect = shown.GetOrAdd<CandyEffect>();
        if (effect.isPooled && shown.Get<ParticleEffect>() is { } particles)
        {
            particles.Clear();
            particles.Play();
        }
        effect.isPooled = ObjectPoolManager.Exists;
        effect.ManualStart(onDestroy);
        return shown;
    }

    /// <summary>The object ends after its own particles' time.</summary>
    public void ManualStart(Action? onDestroy)
    {
        OnDestory = onDestroy;
        StartRoutine(End());
    }

    IEnumerator End()
    {
        yield return Wait.For(Get<ParticleEffect>()?.Duration ?? UsualTime);
        OnDestory?.Invoke();
        OnDestory = null;
        if (isPooled && ObjectPoolManager.Exists) ObjectPoolManager.Singleton!.DestroyInstance(Owner);
        else Destroy(Owner);
    }
}
