using System.Globalization;

namespace Glow;

/// <summary>A key of a curve; the slopes are value per time, before and after the key.</summary>
[Data]
public readonly record struct CurveKey(float Time, float Value, float InSlope = 0, float OutSlope = 0);

/// <summary>A smooth line through keys, constant before the first and after the last.</summary>
public sealed class AnimationCurve : IParsable<AnimationCurve>
{
    readonly CurveKey[] keys;

    public AnimationCurve(params CurveKey[] keys)
    {
        this.keys = [.. keys];
        Array.Sort(this.keys, (a, b) => a.Time.CompareTo(b.Time));
    }

    public IReadOnlyList<CurveKey> Keys => keys;

    /// <summary>The time of the last key.</summary>
    public float Length => keys.Length == 0 ? 0 : keys[^1].Time;

    public static AnimationCurve Linear(float startTime, float startValue, float endTime, float endValue)
    {
        float slope = endTime == startTime ? 0 : (endValue - startValue) / (endTime - startTime);
        return new(new CurveKey(startTime, startValue, slope, slope), new CurveKey(endTime, endValue, slope, slope));
    }

    /// <summary>Runs through the points without corners; each inner slope is that between its neighbours.</summary>
    public static AnimationCurve Smooth(params (float Time, float Value)[] points)
    {
        var keys = new CurveKey[points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            var (before, after) = (points[Math.Max(i - 1, 0)], points[Math.Min(i + 1, points.Length - 1)]);
            float slope = i == 0 || i == points.Length - 1 || after.Time == before.Time
                ? 0
                : (after.Value - before.Value) / (after.Time - before.Time);
            keys[i] = new(points[i].Time, points[i].Value, slope, slope);
        }
        return new(keys);
    }

    public float Evaluate(float time)
    {
        if (keys.Length == 0) return 0;
        if (time <= keys[0].Time) return keys[0].Value;
        if (time >= keys[^1].Time) return keys[^1].Value;
        int next = 1;
        while (keys[next].Time <= time) next++;
        var (a, b) = (keys[next - 1], keys[next]);
        float span = b.Time - a.Time;
        float t = (time - a.Time) / span, t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.OutSlope
            + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.InSlope;
    }

    /// <summary>
    /// Points "time:value" with blanks between them make a smooth curve, which comes to rest at points written "time=value".
    /// "linear" and "ease" run from 0:0 to 1:1.
    /// </summary>
    public static AnimationCurve Parse(string text, IFormatProvider? provider = null) =>
        TryParse(text, provider, out var curve)
            ? curve
            : throw new FormatException($"'{text}' is no curve: write points like \"0:0 0.5:1.2 1:1\".");

    public static bool TryParse(string? text, IFormatProvider? provider, out AnimationCurve result)
    {
        result = Linear(0, 0, 1, 1);
        if (text == "linear") return true;
        if (text == "ease")
        {
            result = Smooth((0, 0), (1, 1));
            return true;
        }
        var points = new List<(float, float)>();
        string[] parts = (text ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        foreach (string part in parts)
        {
            int colon = part.AsSpan().IndexOfAny(':', '=');
            if (colon < 0 || !Read(part.AsSpan(0, colon), out float time) || !Read(part.AsSpan(colon + 1), out float value)) return false;
            points.Add((time, value));
        }
        if (points.Count == 0) return false;
        result = Smooth([.. points]);
        for (int i = 0; i < parts.Length; i++)
            if (parts[i].Contains('=')) result.keys[i] = result.keys[i] with { InSlope = 0, OutSlope = 0 };
        return true;

        static bool Read(ReadOnlySpan<char> number, out float value) =>
            float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out value);
    }
}
