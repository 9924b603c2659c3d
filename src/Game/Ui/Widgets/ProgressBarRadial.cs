/*
 * Shows progress as a ring with a percent, or switches the ring off and leaves only a time or a
 * text. Init ties the object to its target, and the ShowProgress methods can then follow in any
 * order, because each sets label and ring through Show.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>A ring that fills over something in the scene, with the percent or the time left.</summary>
public sealed class ProgressBarRadial : Component
{
    public SpriteWidget? circularSlider;
    public LabelWidget? label;

    protected override void OnSceneStart() => circularSlider?.FillAmount = 0;

    /// <summary>Stays over the target on the screen.</summary>
    public void Init(SceneObject parent, SceneObject target)
    {
        // Without a follower the whole object is destroyed, so callers must not count on it after
        // Init.
        if (Get<FollowWorldTarget>() is not { } follower)
        {
            Destroy(Owner);
            return;
        }
        follower.target = target;
        Owner.SetParent(parent, keepWorld: false);
        Owner.LocalPosition = Vector3.Zero;
        Owner.LocalScale = Vector3.One;
    }

    public void ShowProgress(float percent)
    {
        percent = Math.Clamp(percent, 0, 100);
        // The cast drops the fraction: 99.9 reads 99% with the ring at 0.999, and 100% appears
        // only when it is full.
        Show((int)percent + "%", isFilling: true);
        circularSlider?.FillAmount = percent / 100;
    }

    public void ShowProgressInTime(float secondsLeft) =>
        Show(ClockText.Write(stackalloc char[ClockText.Longest], (int)secondsLeft, isPadded: true), isFilling: false);

    public void ShowProgressString(string text) => Show(text, isFilling: false);

    void Show(ReadOnlySpan<char> text, bool isFilling)
    {
        circularSlider?.Enabled = isFilling;
        if (label != null) label.Write(text);
    }
}
