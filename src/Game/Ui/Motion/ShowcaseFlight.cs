using System.Numerics;

namespace Mirelglow;

/// <summary>A thing that the player has found comes to the middle of a popup, stays a moment, and flies on to its counter.</summary>
public static class ShowcaseFlight
{
    /// <param name="from">In the world of the interface.</param>
    public static void ToMiddle(SceneObject thing, Vector3 from, Vector3 scaleFrom, Vector3 scaleTo, float seconds,
        int stayMilliseconds, Action afterStay)
    {
        thing.Position = from;
        var flight = TweenPosition.Begin(thing, seconds, Vector3.Zero);
        flight.ScaledTime = true;
        flight.OnFinished.SetOnce(() => UIUtils.SetTimeout(afterStay, stayMilliseconds, "ItemCollectWaitForParticles"));
        TweenScale.Begin(thing, seconds, scaleTo).from = scaleFrom;
    }

    /// <param name="counter">Where it is gone, or was never there, the thing has arrived at once.</param>
    public static void ToCounter(SceneObject thing, SceneObject? counter, Vector3 scaleTo, float seconds, float delay,
        EaseMethod method, AnimationCurve? curve, Action arrived)
    {
        if (counter == null)
        {
            arrived();
            return;
        }
        var flight = TweenPosition.Begin(thing, seconds, GuiBase.GetRelativeToRootPosition(counter));
        flight.Method = method;
        flight.Curve = curve;
        flight.Delay = delay;
        flight.ScaledTime = true;
        flight.OnFinished.SetOnce(arrived);
        TweenScale.Begin(thing, seconds, scaleTo).Delay = delay;
    }
}
