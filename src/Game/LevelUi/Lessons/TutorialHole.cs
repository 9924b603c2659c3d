namespace Mirelglow;

/// <summary>A square frame round a square hole, for what a lesson points at. The mesh's triangles join the sixteen corners.</summary>
public sealed class TutorialHole : Component
{
    public MeshRenderer? tutorialMesh;
    /// <summary>Half the hole, and half the whole.</summary>
    public float radius = 0.5f, size = 1.5f;

    float shownRadius = -1, shownSize = -1;

    protected override void OnSceneStart() => Rewrite();
    protected override void OnFrame() => Rewrite();

    void Rewrite()
    {
        float r = Math.Abs(radius), s = Math.Max(size, r);
        if (tutorialMesh?.Mesh is not { } mesh || (r == shownRadius && s == shownSize)) return;
        (shownRadius, shownSize) = (r, s);
        mesh.Vertices.Clear();
        mesh.Vertices.AddRange(
        [
            new(r, -s, 0), new(r, -r, 0), new(s, -r, 0), new(s, -s, 0),
            new(s, r, 0), new(r, r, 0), new(s, s, 0), new(r, s, 0),
            new(-r, r, 0), new(-r, s, 0), new(-r, -r, 0), new(-r, -s, 0),
            new(-s, r, 0), new(-s, s, 0), new(-s, -r, 0), new(-s, -s, 0),
        ]);
        mesh.RecomputeBounds();
    }
}
