using System.Numerics;

namespace Glow;

public enum ValueEase
{
    Linear,
    QuadIn,
    QuadOut,
    QuadInOut,
    CubicIn,
    CubicOut,
    SineInOut,
    ExpoInOut,
    BackIn,
    BackOut,
    BounceOut,

    /// <summary>Swings out and returns to the start.</summary>
    Punch,
}

/// <summary>
/// A small motion without a component: started in one line, on scaled time, and gone when its object goes.
/// Several may run on one object.
/// </summary>
public sealed class ValueTween
{
    readonly Func<Action<float>> begin;
    readonly double seconds;
    readonly bool addsUp;
    Action<float>? apply;
    Action? done;
    ValueEase ease;
    double elapsed, delay;
    bool loops, realTime, stopped, stepped;

    ValueTween(SceneObject target, double seconds, Func<Action<float>> begin, bool addsUp = false)
    {
        Target = target;
        this.seconds = seconds;
        this.begin = begin;
        this.addsUp = addsUp;
        MotionLoop.Current.Add(this);
    }

    public SceneObject Target { get; }
    public bool IsRunning => !stopped && !Target.IsDestroyed;

    public static ValueTween MoveTo(SceneObject target, Vector3 place, double seconds, bool local = true) =>
        new(target, seconds, () =>
        {
            var from = local ? target.LocalPosition : target.Position;
            return t => Place(target, from + (place - from) * t, local);
        });

    public static ValueTween MoveBy(SceneObject target, Vector3 way, double seconds, bool local = true) =>
        new(target, seconds, () =>
        {
            var from = local ? target.LocalPosition : target.Position;
            return t => Place(target, from + way * t, local);
        }, addsUp: true);

    public static ValueTween ScaleTo(SceneObject target, Vector3 scale, double seconds) =>
        new(target, seconds, () =>
        {
            var from = target.LocalScale;
            return t => target.LocalScale = from + (scale - from) * t;
        });

    /// <summary>The scale swings out by the given amount and comes back.</summary>
    public static ValueTween PunchScale(SceneObject target, Vector3 amount, double seconds) =>
        new ValueTween(target, seconds, () =>
        {
            var from = target.LocalScale;
            return t => target.LocalScale = from + amount * t;
        }).Ease(ValueEase.Punch);

    /// <summary>Turns by so many degrees (pitch, yaw, roll); a loop goes on from where it stands.</summary>
    public static ValueTween RotateBy(SceneObject target, Vector3 degrees, double seconds) =>
        new(target, seconds, () =>
        {
            var from = target.LocalAngles;
            return t => target.LocalAngles = from + degrees * t;
        }, addsUp: true);

    public static ValueTween FadeTo(SceneObject target, float alpha, double seconds) =>
        new(target, seconds, () =>
        {
            float from = Tint.AlphaOf(target);
            return t => Tint.SetAlpha(target, Calc.Lerp(from, alpha, t));
        });

    public static ValueTween ColorTo(SceneObject target, Color color, double seconds) =>
        new(target, seconds, () =>
        {
            var from = Tint.ColorOf(target);
            return t => Tint.SetColor(target, Color.Lerp(from, color, t));
        });

    /// <summary>Hands every number on the way to <paramref name="changed"/>; ends with the target object.</summary>
    public static ValueTween Number(SceneObject target, float from, float to, double seconds, Action<float> changed) =>
        new(target, seconds, () => t => changed(from + (to - from) * t));

    /// <summary>Ends all value tweens of the object where they stand, without their completion calls.</summary>
    public static void StopAll(SceneObject target) => MotionLoop.Current.StopAll(target);

    public ValueTween Ease(ValueEase ease)
    {
        this.ease = ease;
        return this;
    }

    public ValueTween After(double seconds)
    {
        delay = seconds;
        return this;
    }

    public ValueTween Loop()
    {
        loops = true;
        return this;
    }

    public ValueTween RealTime()
    {
        realTime = true;
        return this;
    }

    public ValueTween Then(Action done)
    {
        this.done += done;
        return this;
    }

    public void Stop() => stopped = true;

    internal bool Step()
    {
        if (!IsRunning) return false;
        // Settings follow the start in the same line, so the first step only takes the start value.
        if (stepped) elapsed += realTime ? Clock.RealDelta : Clock.ScaledDelta;
        stepped = true;
        double past = elapsed - delay;
        if (past < -ClockState.Tolerance) return true;
        try
        {
            if (Move(past)) return true;
        }
        catch (Exception failure)
        {
            // It would fail in every frame. Whoever waits for its end goes on.
            Log.Exception(failure, Target);
        }
        if (stopped) return false;
        stopped = true;
        done?.Invoke();
        return false;
    }

    /// <summary>False at the end of the way.</summary>
    bool Move(double past)
    {
        apply ??= begin();
        if (past < seconds - ClockState.Tolerance)
        {
            apply(Eased(ease, (float)Math.Max(past / seconds, 0)));
            return true;
        }
        apply(Eased(ease, 1));
        if (!loops || seconds <= 0 || !IsRunning) return false;
        elapsed -= seconds;
        if (addsUp) apply = null;
        return true;
    }

    public static float Eased(ValueEase ease, float t)
    {
        const float Swing = 1.70158f;
        switch (ease)
        {
            case ValueEase.QuadIn: return t * t;
            case ValueEase.QuadOut: return t * (2 - t);
            case ValueEase.QuadInOut: return t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t);
            case ValueEase.CubicIn: return t * t * t;
            case ValueEase.CubicOut: return 1 - (1 - t) * (1 - t) * (1 - t);
            case ValueEase.SineInOut: return (1 - MathF.Cos(t * MathF.PI)) / 2;
            case ValueEase.ExpoInOut:
                if (t is 0 or 1) return t;
                return t < 0.5f ? MathF.Pow(2, 20 * t - 10) / 2 : 1 - MathF.Pow(2, 10 - 20 * t) / 2;
            case ValueEase.BackIn: return t * t * ((Swing + 1) * t - Swing);
            case ValueEase.BackOut: return 1 - Eased(ValueEase.BackIn, 1 - t);
            case ValueEase.BounceOut: return Easing.Bounce(t);
            case ValueEase.Punch: return t is 0 or 1 ? 0 : MathF.Pow(2, -10 * t) * MathF.Sin(t * 2 * MathF.PI / 0.3f);
            default: return t;
        }
    }

    static void Place(SceneObject target, Vector3 place, bool local)
    {
        if (local) target.LocalPosition = place;
        else target.Position = place;
    }
}
