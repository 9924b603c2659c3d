using System.Numerics;

namespace Mirelglow;

/// <summary>Cuts a simple polygon into triangles, ear by ear.</summary>
public sealed class VornicTriangulator(Vector2[] points)
{
    readonly List<Vector2> m_points = [.. points];

    /// <summary>
    /// Three indices of points for each triangle, clockwise with y upward. A polygon that crosses itself gives what was found.
    /// </summary>
    public int[] Triangulate()
    {
        int count = m_points.Count;
        if (count < 3) return [];
        bool isCounterClockwise = Area() > 0;
        int[] left = new int[count];
        for (int i = 0; i < count; i++) left[i] = isCounterClockwise ? i : count - 1 - i;

        List<int> found = [];
        int v = count - 1, attempts = 2 * count;
        while (count > 2)
        {
            if (attempts-- <= 0) return [.. found];
            int u = v >= count ? 0 : v;
            v = u + 1 >= count ? 0 : u + 1;
            int w = v + 1 >= count ? 0 : v + 1;
            if (!Snip(u, v, w, count, left)) continue;
            found.AddRange([left[u], left[v], left[w]]);
            Array.Copy(left, v + 1, left, v, count - v - 1);
            attempts = 2 * --count;
        }
        found.Reverse();
        return [.. found];
    }

    /// <summary>Positive for an outline that turns counter-clockwise.</summary>
    public float Area()
    {
        float sum = 0;
        for (int p = m_points.Count - 1, q = 0; q < m_points.Count; p = q++) sum += Cross(m_points[p], m_points[q]);
        return sum * 0.5f;
    }

    /// <summary>Whether the corner at v of the working list can be cut off.</summary>
    public bool Snip(int u, int v, int w, int n, int[] V)
    {
        Vector2 a = m_points[V[u]], b = m_points[V[v]], c = m_points[V[w]];
        if (Cross(b - a, c - a) < float.Epsilon) return false;
        for (int p = 0; p < n; p++)
            if (p != u && p != v && p != w && InsideTriangle(a, b, c, m_points[V[p]])) return false;
        return true;
    }

    /// <summary>The edges count as inside.</summary>
    public static bool InsideTriangle(Vector2 A, Vector2 B, Vector2 C, Vector2 P) =>
        Cross(C - B, P - B) >= 0 && Cross(B - A, P - A) >= 0 && Cross(A - C, P - C) >= 0;

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}

/// <summary>From one place to another.</summary>
public sealed record Line(Vector3 StartPosition, Vector3 EndPosition);
