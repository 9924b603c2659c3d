namespace Glow;

/// <summary>Draws a mesh with its material's main texture.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh;

    public override Bounds Bounds => throw new NotImplementedException();
    protected internal override void Draw(Canvas2D canvas, int part) => throw new NotImplementedException();
}
