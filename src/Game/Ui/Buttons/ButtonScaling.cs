using System.Numerics;

namespace Mirelglow;

/// <summary>Lets a button bounce in when its screen opens, one after another.</summary>
public sealed class ButtonScaling : Component
{
    const float Duration = 0.8f, Pause = 0.07f;
    // A speck, not nothing: an object without size can't be found under a finger.
    const float StartScale = 0.02f;
    const int MaxDelay = 4;

    sealed class Counters
    {
        public int Delay, ButtonCount;
    }

    [NotStored] public bool started;
    [NotStored] public TweenScale? tweenScale;

    Vector3? fullScale;

    static Counters Shared => Host.Current.State<Counters>();
    public static int delay => Shared.Delay;
    public static int buttonCount => Shared.ButtonCount;

    /// <summary>The next screen's buttons begin afresh.</summary>
    public static void ResetDelay() => Shared.Delay = Shared.ButtonCount = 0;

    protected override void OnEnabled()
    {
        // A button that pulses by itself keeps its own motion.
        if (!GuiSettings.HasButtonStartBounceAnimation() || tweenScale == null && Get<TweenScale>() != null)
        {
            started = true;
            return;
        }
        fullScale ??= Owner.LocalScale;
        Owner.LocalScale = fullScale.Value * StartScale;
        tweenScale = TweenScale.Begin(Owner, Duration, fullScale.Value);
        tweenScale.Delay = delay * Pause;
        tweenScale.Method = EaseMethod.BounceIn;
        tweenScale.OnFinished.SetOnce(() => started = true);
        Shared.ButtonCount++;
        if (++Shared.Delay > MaxDelay) Shared.Delay = 0;
    }

    /// <summary>Puts a new object between this one and its parent.</summary>
    public static SceneObject CreateParent(SceneObject transform, string name)
    {
        var between = new SceneObject(name, transform.Parent) { Layer = transform.Layer };
        transform.SetParent(between);
        return transform;
    }
}
