namespace Mirelglow;

/// <summary>A step on the board: columns to the right, rows down.</summary>
public readonly record struct XY(int x, int y)
{
    public int sqrMagnitude => x * x + y * y;
}
