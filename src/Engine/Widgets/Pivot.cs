using System.Numerics;

namespace Glow;

/// <summary>Nine places of a rectangle, by rows from the top left. The numbers are stored.</summary>
public enum Pivot
{
    TopLeft = 0, Top = 1, TopRight = 2,
    Left = 3, Center = 4, Right = 5,
    BottomLeft = 6, Bottom = 7, BottomRight = 8,
}

public static class Pivots
{
    /// <summary>0..1 from the left and from the bottom.</summary>
    public static Vector2 Offset(this Pivot pivot) => new((int)pivot % 3 / 2f, 1 - (int)pivot / 3 / 2f);
}
