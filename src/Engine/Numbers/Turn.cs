using System.Numerics;

namespace Glow;

/// <summary>
/// Rotations in degrees. Positive roll turns counter-clockwise on screen, positive yaw turns the view to the right,
/// positive pitch turns it down.
/// </summary>
public static class Turn
{
    const float Degree = MathF.PI / 180;

    /// <summary>Roll acts first, then pitch, then yaw: a view with roll 0 never tilts.</summary>
    public static Quaternion Euler(float pitch, float yaw, float roll) =>
        Quaternion.CreateFromYawPitchRoll(yaw * Degree, pitch * Degree, roll * Degree);

    public static Quaternion Euler(Vector3 angles) => Euler(angles.X, angles.Y, angles.Z);

    /// <summary>Pitch, yaw and roll, each from 0 up to 360.</summary>
    public static Vector3 Angles(Quaternion rotation)
    {
        var (x, y, z, w) = (rotation.X, rotation.Y, rotation.Z, rotation.W);
        float sinPitch = 2 * (w * x - y * z);
        // Looking straight up or down, yaw and roll turn about the same axis: all of it counts as yaw.
        if (MathF.Abs(sinPitch) > 0.99999f)
            return new(Positive(MathF.CopySign(90, sinPitch)), Positive(2 * MathF.Atan2(y, w) / Degree), 0);
        return new(
            Positive(MathF.Asin(sinPitch) / Degree),
            Positive(MathF.Atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y)) / Degree),
            Positive(MathF.Atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z)) / Degree));
    }

    /// <summary>The angle as 0 up to 360.</summary>
    public static float Positive(float degrees)
    {
        float rest = degrees % 360;
        return rest < 0 ? (rest + 360) % 360 : rest;
    }

    /// <summary>Puts the forward axis (z) on the direction and keeps y up.</summary>
    public static Quaternion LookRotation(Vector3 direction)
    {
        float flat = MathF.Sqrt(direction.X * direction.X + direction.Z * direction.Z);
        return Euler(MathF.Atan2(-direction.Y, flat) / Degree, MathF.Atan2(direction.X, direction.Z) / Degree, 0);
    }

    /// <summary>Exactly 0 for nearly equal rotations: camera turns end on that.</summary>
    public static float AngleBetween(Quaternion a, Quaternion b)
    {
        float dot = MathF.Abs(Quaternion.Dot(a, b));
        return dot > 0.999999f ? 0 : 2 * MathF.Acos(dot) / Degree;
    }

    /// <summary>The fraction is clamped to 0..1.</summary>
    public static Quaternion Slerp(Quaternion from, Quaternion to, float fraction) =>
        Quaternion.Slerp(from, to, Math.Clamp(fraction, 0, 1));
}
