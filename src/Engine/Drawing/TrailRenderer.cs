namespace Glow;

/// <summary>The way an object went during the last moments.</summary>
public sealed class TrailRenderer : Renderer
{
    /// <summary>Scaled time for which a place is remembered.</summary>
    public float Seconds = 0.5f;
    public float StartWidth = 0.5f, EndWidth;
    /// <summary>At the object and at the far end; both multiply with the renderer's colour.</summary>
    public Color StartColor = Color.White, EndColor = Color.White.WithAlpha(0);
    public bool Emitting = true;

    public void Clear() => throw new NotImplementedException();
    public override Bounds Bounds => throw new NotImplementedException();
    protected internal override void Draw(Canvas2D canvas, int part) => throw new NotImplementedException();
}
