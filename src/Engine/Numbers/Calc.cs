using System.Numerics;

namespace Glow;

/// <summary>Steps between two values and limits for one. Fractions are clamped to 0..1.</summary>
public static class Calc
{
    public static float Lerp(float from, float to, float fraction) => from + (to - from) * Math.Clamp(fraction, 0, 1);
    public static Vector2 Lerp(Vector2 from, Vector2 to, float fraction) => from + (to - from) * Math.Clamp(fraction, 0, 1);
    public static Vector3 Lerp(Vector3 from, Vector3 to, float fraction) => from + (to - from) * Math.Clamp(fraction, 0, 1);

    /// <summary>On a curve that leans towards <paramref name="bend"/>. This fraction may overshoot.</summary>
    public static Vector3 Arc(Vector3 from, Vector3 bend, Vector3 to, float fraction) =>
        Vector3.Lerp(Vector3.Lerp(from, bend, fraction), Vector3.Lerp(bend, to, fraction), fraction);

    /// <summary>Below min gives min, else above max gives max. A max below min is no error: a small board asks for that.</summary>
    public static int Clamp(int value, int min, int max) => value < min ? min : value > max ? max : value;
    public static float Clamp(float value, float min, float max) => value < min ? min : value > max ? max : value;
}
