using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Glow;

public enum MaterialKind
{
    Normal,

    /// <summary>Adds its light to what lies below.</summary>
    Additive,

    /// <summary>Multiplies with twice "_TintColor": grey 0.5 is neutral.</summary>
    Tinted,

    /// <summary>The water's surface: "Texture1" and "Texture2" blended where "_MainTex" is filled, "Scale" squares large.</summary>
    Water,
}

/// <summary>
/// How a renderer's picture meets what lies below. Only the properties named here and in <see cref="MaterialKind"/> act;
/// any other name is stored and read back.
/// </summary>
public sealed class Material : IParsable<Material>
{
    public const int DefaultQueue = 3000;

    readonly Dictionary<string, object> properties = new(StringComparer.Ordinal);

    /// <summary>The renderer whose own material this is; none for shared ones.</summary>
    internal Renderer? Owner { get; set; }

    public string Name { get; set; } = "";
    public MaterialKind Kind { get; set; }

    /// <summary>Place among renderers of one sorting layer and order; lower comes first.</summary>
    public int Queue { get; set; } = DefaultQueue;

    /// <summary>"_MainTex": replaces the renderer's own picture.</summary>
    public Texture? MainTexture { get; set; }

    /// <summary>Moves the picture, in parts of its size.</summary>
    public Vector2 TextureOffset { get; set; }
    public Vector2 TextureScale { get; set; } = Vector2.One;

    /// <summary>"_TintColor"; acts in the tinted kind.</summary>
    public Color Tint { get; set; } = Color.Grey;

    /// <summary>"_Color": multiplies with the renderer's colour.</summary>
    public Color Color { get; set; } = Color.White;

    public Color GetColor(string property) => property switch
    {
        "_TintColor" => Tint,
        "_Color" => Color,
        _ => Get(property, Color.White),
    };

    public void SetColor(string property, Color value)
    {
        if (property == "_TintColor") Tint = value;
        else if (property == "_Color") Color = value;
        else properties[property] = value;
    }

    public Texture? GetTexture(string property) => property == "_MainTex" ? MainTexture : Get<Texture?>(property, null);

    public void SetTexture(string property, Texture? value)
    {
        if (property == "_MainTex") MainTexture = value;
        else if (value == null) properties.Remove(property);
        else properties[property] = value;
    }

    public Vector4 GetVector(string property) => Get(property, Vector4.Zero);
    public void SetVector(string property, Vector4 value) => properties[property] = value;
    public float GetFloat(string property) => Get(property, 0f);
    public void SetFloat(string property, float value) => properties[property] = value;

    public bool Has(string property) => property is "_MainTex" or "_TintColor" or "_Color" || properties.ContainsKey(property);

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
        var copy = new Material
        {
            Name = Name, Kind = Kind, Queue = Queue, MainTexture = MainTexture, TextureOffset = TextureOffset,
            TextureScale = TextureScale, Tint = Tint, Color = Color,
        };
        foreach (var (name, value) in properties) copy.properties[name] = value;
        return copy;
    }

    T Get<T>(string property, T otherwise) => properties.TryGetValue(property, out object? value) && value is T found ? found : otherwise;
}
