using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Glow;

public enum MaterialKind
{
    Normal,

    /// <summary>Adds its light to what lies below.</summary>
    Additive,

    /// <summary>Multiplies with twice its tint: grey 0.5 is neutral.</summary>
    Tinted,

    /// <summary>Waves, where the main texture is filled.</summary>
    Water,
}

/// <summary>How a renderer's picture meets what lies below.</summary>
public sealed class Material : IParsable<Material>
{
    public const int DefaultQueue = 3000;

    /// <summary>The renderer whose own material this is; none for shared ones.</summary>
    internal Renderer? Owner { get; set; }

    public string Name { get; set; } = "";
    public MaterialKind Kind { get; set; }

    /// <summary>Place among renderers of one sorting layer and order; lower comes first.</summary>
    public int Queue { get; set; } = DefaultQueue;

    /// <summary>Replaces the renderer's own picture.</summary>
    public Texture? MainTexture { get; set; }

    /// <summary>Moves the picture, in parts of its size.</summary>
    public Vector2 TextureOffset { get; set; }
    public Vector2 TextureScale { get; set; } = Vector2.One;

    /// <summary>Acts in the tinted kind.</summary>
    public Color Tint { get; set; } = Color.Grey;

    /// <summary>Multiplies with the renderer's colour.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Of the water kind: two pictures that glide over each other.</summary>
    public Texture? Waves { get; set; }
    public Texture? UpperWaves { get; set; }

    /// <summary>Squares of the board that the water covers.</summary>
    public Vector2 WaterSize { get; set; } = new(4);

    /// <summary>Content names a kind; textures are set in code.</summary>
    public static bool TryParse(string? text, IFormatProvider? provider, [NotNullWhen(true)] out Material? material)
    {
        material = Enum.TryParse(text, out MaterialKind kind) && Enum.IsDefined(kind) ? new Material { Name = text!, Kind = kind } : null;
        return material != null;
    }

    public static Material Parse(string text, IFormatProvider? provider) =>
        TryParse(text, provider, out var material) ? material
            : throw new FormatException($"'{text}' is no kind of material, known are {string.Join(", ", Enum.GetNames<MaterialKind>())}.");

    public Material Copy()
    {
        var copy = (Material)MemberwiseClone();
        copy.Owner = null;
        return copy;
    }
}
