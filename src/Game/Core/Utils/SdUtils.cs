using System.Globalization;
using System.Numerics;

namespace Mirelglow;

/// <summary>Short times, and places on a flat screen.</summary>
public static class SdUtils
{
    /// <summary>Minutes and seconds without leading zeros: "1:5".</summary>
    public static string ToStringTime(float seconds) =>
        string.Create(CultureInfo.InvariantCulture, $"{(int)(seconds / 60)}:{(int)(seconds % 60)}");

    /// <summary>Keeps the depth.</summary>
    public static void SetPosition(SceneObject target, Vector2 point) => target.LocalPosition = new Vector3(point, target.LocalPosition.Z);

    public static void SetPosition(SceneObject target, Vector3 point) => target.LocalPosition = point;
}
