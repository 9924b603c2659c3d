/*
 * Gives access to the renderer's layer, by name or number, and to its order. Without a renderer
 * the getters return an empty name, the default layer and 0, and the setters do nothing.
 */
namespace Mirelglow;

/// <summary>The place of the object's renderer in the order of drawing.</summary>
public sealed class RenderSorter : Component
{
    Renderer? _Renderer;

    /// <summary>
    /// Kept once found; until then every call searches again.
    /// </summary>
    public Renderer? Renderer => _Renderer ??= Get<Renderer>();
    public bool HaveRenderer => Renderer != null;

    public string Layer
    {
        get => Renderer?.SortingLayer.ToString() ?? "";
        set { if (Renderer is { } renderer) renderer.SortingLayer = Named(value); }
    }

    public int LayerId
    {
        get => (int)(Renderer?.SortingLayer ?? SortingLayer.Default);
        set { if (Renderer is { } renderer) renderer.SortingLayer = (SortingLayer)value; }
    }

    public int OrderInLayer
    {
        get => Renderer?.SortingOrder ?? 0;
        set { if (Renderer is { } renderer) renderer.SortingOrder = value; }
    }

    /// <summary>
    /// Matching is case-sensitive.
    /// </summary>
    internal static SortingLayer Named(string layer) => Enum.TryParse(layer, out SortingLayer known) ? known : SortingLayer.Default;
}
