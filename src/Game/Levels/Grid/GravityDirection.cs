/*
 * Names where a cell's gravity points, in quarter turns; Down, as 0, is the default.
 */
namespace Mirelglow;

public enum GravityDirection { Down = 0, Right = 1, Up = 2, Left = 3 }
