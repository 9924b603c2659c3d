namespace Glow;

/// <summary>The numbers are stored in content and settings.</summary>
public enum EaseMethod
{
    Linear = 0,
    EaseIn = 1,
    EaseOut = 2,
    EaseInOut = 3,

    /// <summary>Reaches the end early and bounces there: for things that pop into place.</summary>
    BounceIn = 4,
    BounceOut = 5,

    /// <summary>Rises past the end and settles on it.</summary>
    BubblingIn = 6,

    /// <summary>Dips below the start first.</summary>
    BubblingOut = 7,
}

public static class Easing
{
    /// <summary>The eased factor for a raw one, which is held to 0..1. Steeper curves square the ease of methods 1 to 3.</summary>
    public static float Apply(EaseMethod method, float t, bool steeper = false)
    {
        t = Math.Clamp(t, 0, 1);
        switch (method)
        {
            case EaseMethod.EaseIn:
                float slow = 1 - MathF.Cos(t * MathF.PI / 2);
                return steeper ? slow * slow : slow;
            case EaseMethod.EaseOut:
                float fast = MathF.Sin(t * MathF.PI / 2);
                return steeper ? 1 - (1 - fast) * (1 - fast) : fast;
            case EaseMethod.EaseInOut:
                float both = (1 - MathF.Cos(t * MathF.PI)) / 2;
                if (!steeper) return both;
                return both < 0.5f ? 2 * both * both : 1 - 2 * (1 - both) * (1 - both);
            case EaseMethod.BounceIn: return Bounce(t);
            case EaseMethod.BounceOut: return 1 - Bounce(1 - t);
            case EaseMethod.BubblingIn: return 3 * t - 2 * t * t;
            case EaseMethod.BubblingOut: return 2 * t * t - t;
            default: return t;
        }
    }

    internal static float Bounce(float t)
    {
        const float Width = 2.75f;
        float floor = 0;
        if (t < 1 / Width) { }
        else if (t < 2 / Width)
        {
            t -= 1.5f / Width;
            floor = 0.75f;
        }
        else if (t < 2.5f / Width)
        {
            t -= 2.25f / Width;
            floor = 0.9375f;
        }
        else
        {
            t -= 2.625f / Width;
            floor = 0.984375f;
        }
        return 7.5625f * t * t + floor;
    }
}
