/*
 * Places a water gate just outside one edge of the board. GetShiftedCoords turns side and coord
 * into a square, FitCoords compares a given square with that one, and GetRotation turns the gate
 * by its side alone. Center has no such square: it throws in the first two, yet gets a rotation.
 */
using System.Numerics;

namespace Mirelglow;

public enum GateSide { Up = 0, Right = 1, Down = 2, Left = 3, Center = 4 }

/// <summary>Where water enters or leaves the board.</summary>
public sealed class Gate : IRecord
{
    /// <summary>The column or row along the side.</summary>
    [Json] public int coord;
    [Json] public int section;
    [Json] public GateSide side;

    /// <summary>The square outside the board where the gate sits.</summary>
    public void GetShiftedCoords(int width, int height, int beforeX, int beforeY, out int x, out int y) => (x, y) = side switch
    {
        GateSide.Up => (coord, -beforeY),
        GateSide.Right => (width, coord),
        GateSide.Down => (coord, height),
        GateSide.Left => (-beforeX, coord),
        _ => throw new ArgumentOutOfRangeException(nameof(side), side, "A gate sits on an edge of the board."),
    };

    public bool FitCoords(int width, int height, int x, int y)
    {
        // The margins of 1 put an Up gate in row -1 and a Left one in column -1. On a board 9
        // wide, a Right gate with coord 4 fits only (9, 4).
        GetShiftedCoords(width, height, 1, 1, out int gateX, out int gateY);
        return (x, y) == (gateX, gateY);
    }

    /// <summary>
    /// Quarter turns about the Z axis; Up, Down and Center stay unturned.
    /// </summary>
    public Quaternion GetRotation() => side switch
    {
        GateSide.Right => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 2),
        GateSide.Left => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -MathF.PI / 2),
        _ => Quaternion.Identity,
    };
}
