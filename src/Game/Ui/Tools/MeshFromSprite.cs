/*
 * Draws a sprite as a mesh built from a polygon collider's points. Each frame finds missing
 * components, runs the one-time setup if execute is set, then refills the mesh, so moved points
 * show at once. The setup gives the material its texture and koef its scale; FillMesh passes the
 * mesh's own lists to SimpleFill.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>A sprite as a mesh whose outline is that of a collider: whoever moves the collider's points bends the sprite.</summary>
public sealed class MeshFromSprite : Component
{
    /// <summary>Once: takes the sprite's picture and measures it.</summary>
    public bool execute;
    public PolygonCollider? polygonCollider2D;
    public SpriteRenderer? spriteRenderer;
    public Material? pathMaterial;
    public MeshRenderer? meshRenderer;
    /// <summary>The sprite's width in world units.</summary>
    public float koef = 1;

    protected override void OnFrame()
    {
        spriteRenderer ??= InChildren<SpriteRenderer>();
        // Needs the renderer found just above, since a missing collider is added to that
        // renderer's object.
        polygonCollider2D ??= InChildren<PolygonCollider>() ?? spriteRenderer?.Owner.Add<PolygonCollider>();
        if (execute && spriteRenderer?.Sprite is { } sprite)
        {
            // Cleared only once a sprite is there, so the request waits for one.
            execute = false;
            pathMaterial = spriteRenderer.Material.Copy();
            pathMaterial.MainTexture = sprite.Texture;
            koef = spriteRenderer.Bounds.Size.X;
            Log.Info($"{sprite.Area} {koef}");
            SetMaterial(pathMaterial);
        }
        FillMesh();
    }

    /// <summary>Fills the one mesh again.</summary>
    public void FillMesh()
    {
        var mesh = GetSharedMesh();
        mesh.Clear();
        mesh.Name = "GeneratedMesh";
        SimpleFill(mesh.Vertices, mesh.TexturePoints, mesh.Colors, mesh.Triangles);
        mesh.RecomputeBounds();
    }

    public void SimpleFill(List<Vector3> vertices, List<Vector2> texturePoints, List<Color> colors, List<int> triangles)
    {
        if (polygonCollider2D.Alive() is not { } outline) return;
        foreach (var point in outline.Points)
        {
            vertices.Add(new Vector3(point, 0));
            // Points are taken around the origin, and both axes are divided by the width: with
            // koef 2, x = -1 maps to 0 and x = 1 to 1.
            texturePoints.Add(point / koef + new Vector2(0.5f));
            colors.Add(Color.White);
        }
        // The indices count from the first point, so the lists must come in empty, as FillMesh
        // leaves them.
        triangles.AddRange(new VornicTriangulator(outline.Points).Triangulate());
    }

    public MeshRenderer GetMeshFilter() => meshRenderer ??= Owner.GetOrAdd<MeshRenderer>();
    public Mesh GetSharedMesh() => GetMeshFilter().Mesh ??= new Mesh();
    public void SetMaterial(Material material) => GetMeshFilter().SharedMaterial = material;
}
