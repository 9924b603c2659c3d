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

    /// <summary>
    /// An empty border of the picture that the area leaves out: left, bottom, right, top, measured like <see cref="Size"/>.
    /// Sprites with one are never sliced or tiled.
    /// </summary>
    public Vector4 Inset { get; init; }

    public float PixelsPerUnit { get; init; } = 100;

    /// <summary>Corners in world units round the pivot; the four corners of the area when content gives none.</summary>
    public IReadOnlyList<Vector2> Outline { get => outline ??= Corners(); init => outline = value; }
    IReadOnlyList<Vector2>? outline;

    public Vector2 WorldSize => Inset == default
        ? Area.Size / PixelsPerUnit
        : Area.Size / PixelsPerUnit * Size / (Size - new Vector2(Inset.X + Inset.Z, Inset.Y + Inset.W));

    /// <summary>Where the area lies round the pivot, in world units.</summary>
    public Rect LocalRect => localRect ??= Shown(new(-Pivot.X * WorldSize.X, -Pivot.Y * WorldSize.Y, WorldSize.X, WorldSize.Y));
    Rect? localRect;

    /// <summary>The part that the area fills when the whole sprite takes this rectangle.</summary>
    public Rect Shown(in Rect whole)
    {
        if (Inset == default) return whole;
        float x = whole.Width / Size.X, y = whole.Height / Size.Y;
        return new(whole.X + Inset.X * x, whole.Y + Inset.Y * y, whole.Width - (Inset.X + Inset.Z) * x,
            whole.Height - (Inset.Y + Inset.W) * y);
    }

    /// <summary>The whole picture: pivot in the centre, one world unit for its longer side.</summary>
    public static Sprite FromTexture(Texture texture, string name = "") => new()
    {
        Name = name,
        Texture = texture,
        Area = new(0, 0, texture.Width, texture.Height),
        Size = new(texture.Width, texture.Height),
        PixelsPerUnit = Math.Max(texture.Width, texture.Height),
    };

    public Sprite WithBorder(Vector4 border) =>
        new()
        {
            Name = Name, Texture = Texture, Area = Area, Size = Size, Pivot = Pivot, Border = border,
            Inset = Inset, PixelsPerUnit = PixelsPerUnit,
        };

    public override string ToString() => Name;

    Vector2[] Corners()
    {
        var r = LocalRect;
        return [new(r.X, r.Y), new(r.X, r.Top), new(r.Right, r.Top), new(r.Right, r.Y)];
    }
}
