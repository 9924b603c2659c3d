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
        animator.Speed = Rng.Effects.Range(0, FastestStart);
        yield return Wait.For(StartSeconds);
        animator.Speed = 1;
    }
}

/// <summary>For calls of an animation itself.</summary>
public sealed class AnimatorExtrasX : Component
{
    public Animator? anim;
    public List<SceneObject> objectsToCheck = [];

    public void DisableAnimator()
    {
        if (anim != null) anim.Enabled = false;
    }

    /// <summary>Ends the animation while that object is switched on.</summary>
    public void CheckToContinue(int index)
    {
        if (objectsToCheck.ElementAtOrDefault(index).Alive() is { Active: true }) DisableAnimator();
    }
}
