/*
 * Ties an index and a position to a number that constructor and setter both raise to at least 0.
 */
using System.Numerics;

namespace Mirelglow;

public sealed class LevelPoint(float vector, int index, Vector3 position)
{
    float vector = Math.Max(vector, 0);

    public float Vector { get => vector; set => vector = Math.Max(value, 0); }
    public int index = index;
    public Vector3 position = position;
}
