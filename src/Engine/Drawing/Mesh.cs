using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;

namespace Glow;

/// <summary>Triangles that may be rewritten every frame. Change the lists in place, then <see cref="RecomputeBounds"/>.</summary>
public sealed class Mesh : IParsable<Mesh>
{
    public string Name { get; set; } = "";
    public List<Vector3> Vertices { get; } = [];

    /// <summary>Three places in <see cref="Vertices"/> for each.</summary>
    public List<int> Triangles { get; } = [];

    /// <summary>0 to 1 from the texture's bottom left; as many as vertices, or none.</summary>
    public List<Vector2> TexturePoints { get; } = [];

    /// <summary>As many as vertices, or none.</summary>
    public List<Color> Colors { get; } = [];

    /// <summary>Kept for those who read them; drawing does not.</summary>
    public List<Vector3> Normals { get; } = [];
    public Bounds Bounds { get; set; }

    public void Clear()
    {
        Vertices.Clear();
        Triangles.Clear();
        TexturePoints.Clear();
        Colors.Clear();
        Normals.Clear();
    }

    public void RecomputeBounds()
    {
        if (Vertices.Count == 0)
        {
            Bounds = default;
            return;
        }
        var bounds = Bounds.Between(Vertices[0], Vertices[0]);
        foreach (var vertex in Vertices) bounds.Encapsulate(vertex);
        Bounds = bounds;
    }

    /// <summary>A rectangle of this size round the origin, showing the whole texture.</summary>
    public static Mesh Rectangle(float width = 1, float height = 1)
    {
        var mesh = new Mesh();
        float right = width / 2, top = height / 2;
        mesh.Vertices.AddRange([new(-right, -top, 0), new(-right, top, 0), new(right, top, 0), new(right, -top, 0)]);
        mesh.TexturePoints.AddRange([new(0, 0), new(0, 1), new(1, 1), new(1, 0)]);
        mesh.Triangles.AddRange([0, 1, 2, 0, 2, 3]);
        mesh.RecomputeBounds();
        return mesh;
    }

    /// <summary>
    /// A ball round the origin, for a camera inside it. The texture runs once round it to the right, with its middle along +z,
    /// and from pole to pole.
    /// </summary>
    public static Mesh Sphere(float radius = 1, int columns = 72, int rows = 36)
    {
        var mesh = new Mesh();
        for (int row = 0; row <= rows; row++)
            for (int column = 0; column <= columns; column++)
            {
                var point = new Vector2((float)column / columns, (float)row / rows);
                var (side, ahead) = MathF.SinCos((point.X - 0.5f) * MathF.Tau);
                var (height, ring) = MathF.SinCos((point.Y - 0.5f) * MathF.PI);
                int at = mesh.Vertices.Count, above = at + columns + 1;
                mesh.Vertices.Add(new Vector3(side * ring, height, ahead * ring) * radius);
                mesh.TexturePoints.Add(point);
                if (row < rows && column < columns) mesh.Triangles.AddRange([at, above, above + 1, at, above + 1, at + 1]);
            }
        mesh.RecomputeBounds();
        return mesh;
    }

    /// <summary>Content writes a rectangle's size, such as "2,3", or a ball's radius: "sphere 10".</summary>
    public static bool TryParse(string? text, IFormatProvider? provider, [NotNullWhen(true)] out Mesh? mesh)
    {
        mesh = null;
        if (text?.Split(' ') is ["sphere", var size] && float.TryParse(size, CultureInfo.InvariantCulture, out float radius))
        {
            mesh = Sphere(radius);
            return true;
        }
        if ((text ?? "").Split(',') is not [var first, var second]) return false;
        if (!float.TryParse(first, CultureInfo.InvariantCulture, out float width)) return false;
        if (!float.TryParse(second, CultureInfo.InvariantCulture, out float height)) return false;
        mesh = Rectangle(width, height);
        return true;
    }

    public static Mesh Parse(string text, IFormatProvider? provider) =>
        TryParse(text, provider, out var mesh)
            ? mesh
            : throw new FormatException($"'{text}' should be a rectangle's width and height, or 'sphere' and a radius.");
}
