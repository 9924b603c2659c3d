namespace Mirelglow;

/// <summary>How a label's letters are bent. The numbers are stored.</summary>
public enum DeformationStyle
{
    None = 0,

    /// <summary>On an arc; the value is half its angle in degrees.</summary>
    Radial = 1,

    /// <summary>Pushed along a half circle; the value is its radius.</summary>
    RadialPlain = 2,
    Wave = 3,
    Sin = 4,

    /// <summary>A slope; the value is the height from its left to its right end.</summary>
    Vertical = 5,
    Squeez = 6,
    RandomRotate = 7,
    PerspectiveHorizontal = 8,
    PerspectiveVertical = 9,

    /// <summary>Every letter turned about its own middle by the value in degrees.</summary>
    Rotate = 10,
}
