/*
 * Runs an animation at a random high speed for a moment after the scene starts, then at normal
 * speed.
 */
using System.Collections;

namespace Mirelglow;

/// <summary>Copies of one animation begin at different moments of it.</summary>
public sealed class AnimatorFrameRandomizer : Component
{
    const int FastestStart = 2000;
    const float StartSeconds = 0.1f;

    public Animator? animator;

    protected override void OnCreated() => animator ??= Get<Animator>();

    protected override void OnSceneStart()
    {
        if (animator != null) StartRoutine(RushRoutine(animator));
    }

    static IEnumerator RushRoutine(Animator animator)
    {
        // Each copy draws its own speed, so after 0.1 seconds they stand at different moments.
        animator.Speed = Rng.Effects.Range(0, FastestStart);
        yield return Wait.For(StartSeconds);
        animator.Speed = 1;
    }
}
