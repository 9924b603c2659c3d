using System.Numerics;

namespace Glow;

/// <summary>A named part of a texture. Shared by all who show it and never changed.</summary>
public sealed class Sprite
{
    public string Name { get; init; } = "";
    public required Texture Texture { get; init; }

    /// <summary>In pixels of the texture, from its top left.</summary>
    public required Rect Area { get; init; }

    /// <summary>Natural size in interface units; the area may have more pixels than that.</summary>
    public required Vector2 Size { get; init; }

    /// <summary>0,0 is the bottom left, 1,1 the top right.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f);

    /// <summary>What keeps its size when the sprite is stretched: left, bottom, right, top, measured like <see cref="Size"/>.</summary>
    public Vector4 Border { get; init; }

    public float PixelsPerUnit { get; init; } = 100;

    /// <summary>Corners in world units round the pivot; the four corners of the area when content gives none.</summary>
    public IReadOnlyList<Vector2> Outline { get => outline ??= Corners(); init => outline = value; }
    IReadOnlyList<Vector2>? outline;

    public Vector2 WorldSize => Area.Size / PixelsPerUnit;

    /// <summary>The rectangle in world units round the pivot.</summary>
    public Rect LocalRect => new(-Pivot.X * WorldSize.X, -Pivot.Y * WorldSize.Y, WorldSize.X, WorldSize.Y);

    /// <summary>The whole picture: pivot in the centre, one world unit for its longer side.</summary>
    public static Sprite FromTexture(Texture texture, string name = "") => new()
    {
        Name = name,
        Texture = texture,
        Area = new(0, 0, texture.Width, texture.Height),
        Size = new(texture.Width, texture.Height),
        PixelsPerUnit = Math.Max(texture.Width, texture.Height),
    };

    public override string ToString() => Name;

    Vector2[] Corners()
    {
        Rect r = LocalRect;
        return [new(r.X, r.Y), new(r.X, r.Top), new(r.Right, r.Top), new(r.Right, r.Y)];
    }
}
