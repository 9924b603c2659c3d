using System.Numerics;

namespace Mirelglow;

/// <summary>Geometry and ballistics. What has no answer gives not-a-number.</summary>
public static class MathUtils
{
    /// <summary>From the point to the line through <paramref name="origin"/>; the direction has length 1.</summary>
    public static float DistanceToLine(Vector3 origin, Vector3 direction, Vector3 point) =>
        Vector3.Cross(direction, point - origin).Length();

    /// <summary>Borders included, in either order.</summary>
    public static bool IsBetween(float x, float border1, float border2) =>
        x >= Math.Min(border1, border2) && x <= Math.Max(border1, border2);

    /// <summary>Where the line c + t d comes closest to the line a + s b: its t.</summary>
    public static float ClosestTimeOfApproach(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        var normal = Normalize(Vector3.Cross(b, d));
        var q = a - Vector3.Dot(a - c, normal) * normal - c;
        return (b.X * q.Z / b.Z - q.X) / (b.X * d.Z / b.Z - d.X);
    }

    /// <summary>The time to fall so far from rest. Gravity points down, so it is negative.</summary>
    public static float GetDropTime(float height, float gravity) => MathF.Sqrt(-2 * height / gravity);

    /// <summary>
    /// The launch angle in radians that hits b from a. <paramref name="shelter"/> picks the higher arc.
    /// Gravity is negative for downward.
    /// </summary>
    public static float AimAt(Vector3 a, Vector3 b, float gravity, float velocity, bool shelter)
    {
        float distance = new Vector2(b.X - a.X, b.Z - a.Z).Length(), height = b.Y - a.Y;
        float f = -Sqr(distance) * Sqr(velocity) - Sqr(distance) * gravity * height, g = Sqr(height) + Sqr(distance);
        float discriminant = Sqr(f) - 4 * g * (Sqr(gravity) / 4) * Sqr(Sqr(distance));
        if (discriminant < 0) return float.NaN;
        float horizontal = MathF.Sqrt(((shelter ? -1 : 1) * MathF.Sqrt(discriminant) - f) / (2 * g));
        float angle = MathF.Acos(horizontal / velocity), time = distance / horizontal;
        float Miss(float launch) => Math.Abs(b.Y - (a.Y + gravity * Sqr(time) / 2 + time * velocity * MathF.Sin(launch)));
        return Miss(-angle) < Miss(angle) ? -angle : angle;
    }

    public static float Sqr(float f) => f * f;

    /// <summary>Also true for 0.</summary>
    public static bool IsPowerOf2(int x) => (x & (x - 1)) == 0;

    /// <summary>The roots of A x² + B x + C = 0.</summary>
    public static void SqaureEq(float A, float B, float C, out float x1, out float x2)
    {
        float discriminant = B * B - 4 * A * C;
        x1 = x2 = float.NaN;
        if (discriminant < 0) return;
        x1 = (-B - MathF.Sqrt(discriminant)) / (2 * A);
        x2 = (MathF.Sqrt(discriminant) - B) / (2 * A);
    }

    /// <summary>Where the way a + t v, t from 0 to 1, meets the circle around c in the x-y plane.</summary>
    public static void CrossLineSegmentAndCircle(Vector3 a, Vector3 v, Vector3 c, float r, out float t1, out float t2)
    {
        float x = a.X - c.X, y = a.Y - c.Y;
        SqaureEq(Sqr(v.X) + Sqr(v.Y), 2 * (v.X * x + v.Y * y), Sqr(x) + Sqr(y) - Sqr(r), out t1, out t2);
        if (t1 is < 0 or > 1) t1 = float.NaN;
        if (t2 is < 0 or > 1) t2 = float.NaN;
    }

    static Vector3 Normalize(Vector3 vector) => vector.Length() is var length && length > 0.00001f ? vector / length : Vector3.Zero;
}
