using System.Numerics;

namespace Mirelglow;

/// <summary>Fits a loading screen's picture and decorations to the window.</summary>
public abstract class ScreenFitting : Component
{
    // The distance of decorations from the window's edges, in the interface's units.
    const float CornerInset = 100, BottomInset = 20;

    /// <summary>Stands in the bottom right corner.</summary>
    public SceneObject? cornerObject;
    /// <summary>Stands at the bottom, in the middle.</summary>
    public SceneObject? bottomObject;
    public SceneObject? rotatingObject;
    /// <summary>Fades in and out all the time.</summary>
    public Widget? alphaObject;
    /// <summary>Covers the window.</summary>
    public Widget? background;

    /// <summary>The window in the interface's units.</summary>
    protected Vector2 ScreenSize => Owner.InParents<UiRoot>(inactiveToo: true)!.Size;

    public void Resize()
    {
        background.Alive()?.Owner.GetOrAdd<ScreenCover>().Fit();
        MoveToCorner();
    }

    void MoveToCorner()
    {
        var half = ScreenSize / 2;
        cornerObject?.LocalPosition = new(half.X - CornerInset, CornerInset - half.Y, 0);
        bottomObject?.LocalPosition = new(0, BottomInset - half.Y, 0);
    }

    protected override void OnFrame()
    {
        if (rotatingObject != null) rotatingObject.LocalAngles += new Vector3(0, 0, 1);
        alphaObject?.Alpha = (MathF.Sin((float)Clock.Real) + 1) * 0.5f;
    }
}
