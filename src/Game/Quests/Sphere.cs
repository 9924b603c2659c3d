namespace Mirelglow;

/// <summary>The glass ball that shows how far the story is.</summary>
public sealed class Sphere : Component
{
    public static Sphere? instance => Current<Sphere>.Value;

    protected override void OnAttached() => Current<Sphere>.Value = this;

    /// <summary>Gives it another of its looks.</summary>
    public void Switch(int material) { }
    public void Check() { }
}
