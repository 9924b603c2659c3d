/*
 * Three fixed numbers tell vertical, horizontal and neither apart.
 */
namespace Mirelglow;

public enum LineCandyOrientation { Vertical = 0, Horizontal = 1, None = 2 }
