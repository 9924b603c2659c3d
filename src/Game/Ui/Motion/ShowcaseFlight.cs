using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>A thing that the player has found comes to the middle of a popup, stays a moment, and flies on to its counter.</summary>
public static class ShowcaseFlight
{
    const double SecondsOfStay = 1;

    /// <param name="popup">It shows the thing, and the rest ends with it.</param>
    /// <param name="from">In the world of the interface.</param>
    public static void ToMiddle(Component popup, SceneObject thing, Vector3 from, Vector3 scaleFrom, Vector3 scaleTo, float seconds,
        Action afterStay)
    {
        thing.Position = from;
        var flight = TweenPosition.Begin(thing, seconds, Vector3.Zero);
        flight.ScaledTime = true;
        flight.OnFinished.SetOnce(() => popup.StartRoutine(StayRoutine(afterStay)));
        TweenScale.Begin(thing, seconds, scaleTo).from = scaleFrom;
    }

    /// <summary>A moment to look at it, which any press or key ends.</summary>
    public static IEnumerator StayRoutine(Action then)
    {
        double end = Clock.Real + SecondsOfStay;
        do yield return null;
        while (Clock.Real < end && !Keys.AnyWentDown);
        Keys.Use(Key.Return);
        then();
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
        var flight = TweenPosition.Begin(thing, seconds, InterfaceZoom.RestOf(counter));
        flight.Method = method;
        flight.Curve = curve;
        flight.Delay = delay;
        flight.ScaledTime = true;
        flight.OnFinished.SetOnce(arrived);
        TweenScale.Begin(thing, seconds, scaleTo).Delay = delay;
    }
}
