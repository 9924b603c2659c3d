namespace Glow;

/// <summary>A renderer whose picture goes on by itself.</summary>
public abstract class LivingRenderer : Renderer
{
    /// <param name="seconds">Scaled ones.</param>
    internal abstract void Step(float seconds);
}
