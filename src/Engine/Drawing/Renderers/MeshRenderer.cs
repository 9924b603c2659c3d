/*
 * Draws a mesh in one pass, or as water in up to three passes inside a layer. Each pass goes
 * through Add, which refills the shared pixel list, so a pass must reach the canvas before the
 * next begins.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Glow;

/// <summary>Draws a mesh with its material's main texture, or in plain colours without one.</summary>
public sealed class MeshRenderer : Renderer
{
    readonly List<Vector2> pixels = [];

    public Mesh? Mesh;

    /// <summary>
    /// Relies on the bounds stored in the mesh, so moved vertices count only after RecomputeBounds.
    /// </summary>
    public override Bounds Bounds => (Mesh?.Bounds ?? default).Transformed(Owner.WorldMatrix);

    protected internal override void Draw(Canvas2D canvas, int part)
    {
        if (Mesh is not { Triangles.Count: > 0 } mesh) return;
        var (tint, blend) = Look();
        var material = SharedMaterial;
        var main = material?.MainTexture ?? Texture.White;
        if (material is { Kind: MaterialKind.Water, Waves: { } waves })
        {
            // Waves first, two pictures gliding over each other; then the filled places cut them out.
            var scale = material.WaterSize / 4;
            // Runs from 0 to 1 and starts over: at 50 seconds, 1.5 leaves 0.5, shifting the waves
            // by (0.5, 0.25).
            float glide = (float)(Clock.Scaled * 0.03 % 1);
            // The layer confines the mask below to the waves, sparing what was drawn earlier.
            canvas.PushLayer(1, 0, Flat(mesh.Bounds));
            Add(canvas, mesh, waves, scale, new(glide, glide / 2), Color.White, Blend.Normal);
            if (material.UpperWaves is { } second)
                Add(canvas, mesh, second, scale, new(-glide, glide), Color.White.WithAlpha(0.5f), Blend.Normal);
            Add(canvas, mesh, main, Vector2.One, default, tint, Blend.Mask);
            canvas.PopLayer();
            return;
        }
        Add(canvas, mesh, main, material?.TextureScale ?? Vector2.One, material?.TextureOffset ?? default, tint, blend);
    }

    void Add(Canvas2D canvas, Mesh mesh, Texture texture, Vector2 scale, Vector2 offset, Color tint, Blend blend)
    {
        pixels.Clear();
        foreach (var point in mesh.TexturePoints)
        {
            var placed = point * scale + offset;
            // Texture points count from the bottom, pixels from the top: 0.25 of a height of 100
            // becomes 75.
            pixels.Add(new(placed.X * texture.Width, (1 - placed.Y) * texture.Height));
        }
        // A mesh without texture points still needs one pixel for each vertex to show plain
        // colours.
        if (pixels.Count == 0 && texture == Texture.White)
            for (int i = 0; i < mesh.Vertices.Count; i++) pixels.Add(new(2, 2));
        canvas.SetSolidObject(Owner.WorldMatrix);
        canvas.Triangles(texture, CollectionsMarshal.AsSpan(mesh.Vertices), CollectionsMarshal.AsSpan(pixels),
            CollectionsMarshal.AsSpan(mesh.Colors), tint, CollectionsMarshal.AsSpan(mesh.Triangles), blend);
    }

    static Rect Flat(in Bounds bounds) => new(bounds.Min.X, bounds.Min.Y, bounds.Size.X, bounds.Size.Y);
}
