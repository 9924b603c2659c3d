namespace Mirelglow;

/// <summary>Where gravity leads. Rows grow downwards, so falling down is a step of (0, 1).</summary>
public static class DirectionExtensions
{
    public static void GetOffset(this GravityDirection dir, out int dx, out int dy) => (dx, dy) = dir switch
    {
        GravityDirection.Down => (0, 1),
        GravityDirection.Right => (1, 0),
        GravityDirection.Up => (0, -1),
        GravityDirection.Left => (-1, 0),
        _ => throw Invalid(dir),
    };

    public static bool Vertical(this GravityDirection dir) => dir switch
    {
        GravityDirection.Down or GravityDirection.Up => true,
        GravityDirection.Right or GravityDirection.Left => false,
        _ => throw Invalid(dir),
    };

    public static bool IsOpposite(this GravityDirection dir, GravityDirection other) => dir switch
    {
        GravityDirection.Down => other == GravityDirection.Up,
        GravityDirection.Right => other == GravityDirection.Left,
        GravityDirection.Up => other == GravityDirection.Down,
        GravityDirection.Left => other == GravityDirection.Right,
        _ => throw Invalid(dir),
    };

    /// <summary>Which of two streams that meet may go on.</summary>
    public static int GetPriority(this GravityDirection dir) => dir switch
    {
        GravityDirection.Down => 2,
        GravityDirection.Right => 1,
        GravityDirection.Up => 3,
        GravityDirection.Left => 0,
        _ => throw Invalid(dir),
    };

    public static bool HasPriorityOver(this GravityDirection dir, GravityDirection other) => other.GetPriority() < dir.GetPriority();

    /// <summary>The two steps aside that a piece takes when it can't fall straight, the preferred one first.</summary>
    public static void GetDiagonalFallOffset(this GravityDirection dir, out int dx1, out int dy1, out int dx2, out int dy2)
    {
        dir.GetOffset(out int dx, out int dy);
        (dx1, dy1, dx2, dy2) = dir.Vertical() ? (1, dy, -1, dy) : (dx, 1, dx, -1);
    }

    public static bool FitsDiagonalFall(this GravityDirection dir, int dx, int dy)
    {
        dir.GetDiagonalFallOffset(out int dx1, out int dy1, out int dx2, out int dy2);
        return (dx, dy) == (dx1, dy1) || (dx, dy) == (dx2, dy2);
    }

    /// <summary>Turns a lane and a step along it, counted as if pieces fell down, into a place on the board.</summary>
    public static void TransposeIndeces(this GravityDirection dir, int i, int j, int width,
        int heightStart, int heightEnd, out int x, out int y)
    {
        (x, y) = dir switch
        {
            GravityDirection.Down => (i, j),
            GravityDirection.Right => (j, i),
            GravityDirection.Up => (i, heightEnd - j),
            GravityDirection.Left => (width - j, i),
            _ => throw Invalid(dir),
        };
        x = Calc.Clamp(x, 0, width);
        y = Calc.Clamp(y, heightStart, heightEnd);
    }

    static ArgumentOutOfRangeException Invalid(GravityDirection dir) => new(nameof(dir), "Invalid direction: " + (int)dir);
}
