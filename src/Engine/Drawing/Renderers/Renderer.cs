using System.Numerics;

namespace Glow;

/// <summary>Whatever a camera can draw. Drawing reads the public fields anew each time; it never changes the game.</summary>
public abstract class Renderer : Component
{
    public Color Color = Color.White;
    public SortingLayer SortingLayer;

    /// <summary>Place within the sorting layer; lower comes first.</summary>
    public int SortingOrder;

    [Stored] Material? material;

    /// <summary>This renderer's own material: reading it copies a shared one first.</summary>
    public Material Material
    {
        get
        {
            if (material == null || material.Owner != this) Material = material?.Copy() ?? new Material();
            return material!;
        }
        set => (material = value).Owner = this;
    }

    /// <summary>Null draws like a fresh material.</summary>
    public Material? SharedMaterial { get => material; set => material = value; }

    /// <summary>In world space.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>Whether its object was told last that a camera sees it.</summary>
    internal bool IsSeen { get; set; }

    internal int Slot { get; set; } = -1;

    /// <summary>Names the parts to draw and their places in the order; one part unless overridden.</summary>
    protected internal virtual void Collect(DrawList list) => list.Add(this, material?.Queue ?? Material.DefaultQueue);

    /// <summary>Draws one part. The canvas' transform leads from this object's own space to pixels.</summary>
    protected internal abstract void Draw(Canvas2D canvas, int part);

    /// <summary>Overrides call the base: the renderer joins the picture here.</summary>
    protected internal override void OnEnabled()
    {
        // A copied renderer must not follow what happens to the original's own material.
        if (material is { Owner: not null } && material.Owner != this) Material = material.Copy();
        SceneView.Current.Add(this);
    }

    protected internal override void OnDisabled() => SceneView.Current.Remove(this);

    /// <summary>The renderer's colour under its material, and how it meets what lies below.</summary>
    protected (Color Tint, Blend Blend) Look() => material switch
    {
        null => (Color, Blend.Normal),
        { Kind: MaterialKind.Tinted } => (Color * material.Color * material.Tint, Blend.Tinted),
        { Kind: MaterialKind.Additive } => (Color * material.Color, Blend.Additive),
        _ => (Color * material.Color, Blend.Normal),
    };

    /// <summary>The texture's part after the material's offset and scale.</summary>
    protected Rect Scrolled(in Rect pixels, Texture texture)
    {
        if (material == null || (material.TextureOffset == Vector2.Zero && material.TextureScale == Vector2.One)) return pixels;
        Vector2 scale = material.TextureScale, offset = material.TextureOffset;
        float height = pixels.Height * scale.Y;
        return new(pixels.X + offset.X * texture.Width, pixels.Top - offset.Y * texture.Height - height, pixels.Width * scale.X, height);
    }
}
