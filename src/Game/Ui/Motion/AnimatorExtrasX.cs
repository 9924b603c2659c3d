using System.Collections;

namespace Mirelglow;

/// <summary>For calls of an animation itself.</summary>
public sealed class AnimatorExtrasX : Component
{
    public Animator? anim;
    public List<SceneObject> objectsToCheck = [];

    public void DisableAnimator() => anim?.Enabled = false;

    /// <summary>Ends the animation while that object is switched on.</summary>
    public void CheckToContinue(int index)
    {
        if (objectsToCheck.ElementAtOrDefault(index).Alive() is { Active: true }) DisableAnimator();
    }
}
