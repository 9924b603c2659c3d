/*
 * Bends a line of text by moving its letters' corners in the caller's span, so a second call bends
 * points that are already bent. ApplyTextDeformation picks one method by style, and a style
 * without a case changes nothing. Radial, RandomRotate and Rotate take four corners as one letter
 * and turn it whole through Turned; the other styles move each corner alone, which skews the
 * letters too.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>
/// Bends printed texts: four corners for each letter, x from the left edge, y upward from the top edge. Works in place,
/// since it runs inside every layout of a bent label.
/// </summary>
public static class TextDeformation
{
    const float DegreesInRadian = 57.29578f, TooSmall = 0.0001f;

    public static void ApplyTextDeformation(Span<Vector2> corners, float top, float bottom, float left, float right,
        DeformationStyle style, float value, string text)
    {
        switch (style)
        {
            case DeformationStyle.Radial: ApplyTextRadialDeformation(corners, value, left, right); break;
            case DeformationStyle.RadialPlain: ApplyTextRadialPlainDeformation(corners, value, left, right); break;
            case DeformationStyle.Wave: ApplyTextWaveDeformation(corners, value, left, right); break;
            case DeformationStyle.Sin: ApplyTextSinDeformation(corners, value, left, right); break;
            case DeformationStyle.Vertical: ApplyTextVerticalDeformation(corners, value, left, right); break;
            case DeformationStyle.Squeez: ApplyTextSqueezDeformation(corners, value); break;
            case DeformationStyle.RandomRotate: ApplyTextRandomRotateDeformation(corners, value, text); break;
            case DeformationStyle.PerspectiveHorizontal: ApplyTextHorizontalPerspectiveDeformation(corners, value, bottom, right); break;
            case DeformationStyle.PerspectiveVertical: ApplyTextVerticalPerspectiveDeformation(corners, value, bottom, right); break;
            case DeformationStyle.Rotate: ApplyTextRotateDeformation(corners, value); break;
        }
    }

    public static void ApplyTextRadialDeformation(Span<Vector2> corners, float value, float left, float right)
    {
        // At zero the sine below would be zero and the radius infinite.
        if (MathF.Abs(value) < TooSmall) return;
        float half = value / DegreesInRadian, width = right - left;
        // The text's width is the chord of an arc that spans twice value. With left 0, right 100
        // and value 90 the radius is 50: a letter at x = 25 gets an angle of 135 degrees, lands at
        // x = 14.6 and turns 45 degrees counter-clockwise. A negative value also makes the radius
        // negative, and the arc sags.
        float radius = width / 2 / MathF.Sin(half), centre = (left + right) / 2, firstHeight = 0;
        for (int i = 0; i + 3 < corners.Length; i += 4)
        {
            // The pivot lies on the top line and moves to the arc; the letter turns with it.
            var pivot = new Vector2(Middle(corners[i..]).X, 0);
            float angle = MathF.PI / 2 + half - 2 * half * Math.Clamp(pivot.X / width, 0, 1);
            float height = radius * MathF.Sin(angle);
            // Heights count from the first letter's, so that letter is not lifted.
            if (i == 0) firstHeight = height;
            var shift = new Vector2(centre + radius * MathF.Cos(angle) - pivot.X, height - firstHeight);
            for (int k = i; k < i + 4; k++) corners[k] = Turned(corners[k], pivot, angle - MathF.PI / 2) + shift;
        }
    }

    public static void ApplyTextRadialPlainDeformation(Span<Vector2> corners, float value, float left, float right)
    {
        foreach (ref var corner in corners)
        {
            // With left 0, right 100 and value 10 the left end moves to x = -10, the right end to
            // 110, and the middle rises by 10.
            float t = (corner.X - left) / right * MathF.PI;
            corner += new Vector2(-value * MathF.Cos(t), value * MathF.Sin(t));
        }
    }

    public static void ApplyTextWaveDeformation(Span<Vector2> corners, float value, float left, float right)
    {
        foreach (ref var corner in corners)
        {
            float t = (corner.X - left) / right * MathF.PI;
            // The product is half of sin 2t, one whole wave: with left 0, right 100 and value 10,
            // x = 25 rises by 5 and x = 75 drops by 5.
            corner.Y += value * MathF.Sin(t) * MathF.Cos(t);
        }
    }

    public static void ApplyTextSinDeformation(Span<Vector2> corners, float value, float left, float right)
    {
        foreach (ref var corner in corners) corner.Y += value * MathF.Sin((corner.X - left) / right * MathF.PI);
    }

    public static void ApplyTextVerticalDeformation(Span<Vector2> corners, float value, float left, float right)
    {
        foreach (ref var corner in corners) corner.Y += ((corner.X - left) / (right - left) - 0.5f) * value;
    }

    public static void ApplyTextSqueezDeformation(Span<Vector2> corners, float value)
    {
        // The shift follows the corner's index, taken as radians, and not its place: corners 0 to
        // 3 move by 0, 0.84, 0.91 and 0.14 times value.
        for (int i = 0; i < corners.Length; i++) corners[i].Y += value * MathF.Sin(i);
    }

    /// <summary>The angles depend on the text alone, so one text always shows the same turns.</summary>
    public static void ApplyTextRandomRotateDeformation(Span<Vector2> corners, float value, string text)
    {
        if (MathF.Abs(value) < TooSmall) return;
        float random = 0;
        for (int i = 0; i + 3 < corners.Length; i += 4)
        {
            // Pictures and joined letters can leave more quads than characters.
            int code = i / 4 < text.Length ? text[i / 4] : 0;
            // Stays in [0, 1) and carries over between letters, so a changed character also
            // changes the turns after it. A first 'A' (65) gives 0.509, which at value 10 is a
            // turn of 0.18 degrees.
            random = (random + code / 255f) * 1.997f % 1;
            Turn(corners.Slice(i, 4), value / DegreesInRadian * (2 * random - 1));
        }
    }

    public static void ApplyTextRotateDeformation(Span<Vector2> corners, float value)
    {
        if (MathF.Abs(value) < TooSmall) return;
        for (int i = 0; i + 3 < corners.Length; i += 4) Turn(corners.Slice(i, 4), value / DegreesInRadian);
    }

    /// <summary>Every column is scaled about the text's middle: lower at one end, higher at the other.</summary>
    public static void ApplyTextHorizontalPerspectiveDeformation(Span<Vector2> corners, float value, float bottom, float right)
    {
        // Both are divisors below, and Math.Clamp throws when a negative bottom puts its lower
        // limit above the upper.
        if (bottom <= 0 || right <= 0) return;
        value = Math.Clamp(value, -bottom, bottom);
        foreach (ref var corner in corners)
        {
            // With bottom 40, right 100 and value 10 the height grows from 20 at the left to 60 at
            // the right; the left column then runs from y = -10 to -30.
            float height = MathF.Abs(bottom - 2 * value + 4 * value * corner.X / right);
            corner.Y = corner.Y * height / bottom - (bottom - height) / 2;
        }
    }

    /// <summary>Every row is scaled about the text's middle: wider at the top than at the foot, or the reverse.</summary>
    public static void ApplyTextVerticalPerspectiveDeformation(Span<Vector2> corners, float value, float bottom, float right)
    {
        if (bottom <= 0 || right <= 0) return;
        value = Math.Clamp(value, -right / 2, right / 2);
        foreach (ref var corner in corners)
        {
            // Y is 0 at the top and -bottom at the foot: with right 100 and value 10 the top is
            // 120 wide and the foot 80. At the limit of right / 2 one end shrinks to a point.
            float width = MathF.Abs(right + 2 * value + 4 * value * corner.Y / bottom);
            corner.X = corner.X * width / right + (right - width) / 2;
        }
    }

    static Vector2 Middle(ReadOnlySpan<Vector2> quad) => (quad[0] + quad[1] + quad[2] + quad[3]) / 4;

    static void Turn(Span<Vector2> quad, float angle)
    {
        // Taken before the loop, which overwrites the corners it is worked out from.
        var middle = Middle(quad);
        foreach (ref var corner in quad) corner = Turned(corner, middle, angle);
    }

    static Vector2 Turned(Vector2 point, Vector2 centre, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        var way = point - centre;
        return centre + new Vector2(way.X * cos - way.Y * sin, way.X * sin + way.Y * cos);
    }
}
