using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>An effect that goes when its particles have ended.</summary>
public sealed class CandyEffect : Component
{
    const float UsualTime = 0.5f;

    /// <summary>Just before the end.</summary>
    [NotStored] public Action? OnDestory;

    /// <summary>Shows an effect among the pieces. Without a template the end comes at once.</summary>
    public static SceneObject? Show(SceneObject? template, Vector3 position, Action? onDestroy = null)
    {
        if (template == null)
        {
            onDestroy?.Invoke();
            return null;
        }
        var effect = Spawn(template, The.gameLogic?.PiecesHolder, position, Quaternion.Identity);
        (effect.Get<CandyEffect>() ?? effect.Add<CandyEffect>()).ManualStart(onDestroy);
        return effect;
    }

    public void ManualStart(Action? onDestroy)
    {
        OnDestory = onDestroy;
        StartRoutine(End());
    }

    IEnumerator End()
    {
        yield return Wait.For(Get<ParticleEffect>()?.Duration ?? UsualTime);
        OnDestory?.Invoke();
        Destroy(Owner);
    }
}
