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
    bool ownsMaterial;

    /// <summary>This renderer's own material: reading it copies a shared one first.</summary>
    public Material Material
    {
        get
        {
            if (!ownsMaterial) (material, ownsMaterial) = (material?.Copy() ?? new Material(), true);
            return material!;
        }
        set => (material, ownsMaterial) = (value, true);
    }

    /// <summary>Null draws like a fresh material.</summary>
    public Material? SharedMaterial { get => material; set => (material, ownsMaterial) = (value, false); }

    /// <summary>In world space.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>In the view of any camera at the last frame's end.</summary>
    public bool IsSeen { get; internal set; }

    /// <summary>Names the parts to draw and their places in the order; one part unless overridden.</summary>
    protected internal virtual void Collect(DrawList list) => list.Add(this, material?.Queue ?? Material.DefaultQueue);

    /// <summary>Draws one part. The canvas' transform leads from this object's own space to pixels.</summary>
    protected internal abstract void Draw(Canvas2D canvas, int part);
}

/// <summary>What one camera draws, put in order: sorting layer, order, queue, distance (far first), age.</summary>
public sealed class DrawList
{
    public Camera Camera { get; internal set; } = null!;

    /// <param name="queue">Lower comes first. Panels number their draw calls 10 apart, so that effects fit between.</param>
    /// <param name="part">Handed back to the renderer when its turn comes.</param>
    public void Add(Renderer renderer, int queue, int part = 0) => throw new NotImplementedException();
}
