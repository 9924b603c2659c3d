using System.Numerics;

namespace Mirelglow;

/// <summary>
/// Keeps the parts of a map's interface at the window's edges. Unlike anchors it measures in its own object's units,
/// so they leave the window when that object grows.
/// </summary>
public sealed class WindowCorners : ScreenSizeListener
{
    public SceneObject? topLeft, top, topRight, bottom;

    /// <summary>In wide windows the map is seen from further away, and so are the parts.</summary>
    public float wideScale = 0.8f;

    public override void OnResize()
    {
        if (InParents<UiRoot>(inactiveToo: true) is not { } root) return;
        var half = root.Size / 2;
        Put(topLeft, -half.X, half.Y);
        Put(top, 0, half.Y);
        Put(topRight, half.X, half.Y);
        Put(bottom, 0, -half.Y);
    }

    void Put(SceneObject? part, float x, float y)
    {
        if (part != null)
        {
            part.LocalPosition = new Vector3(x, y, 0);
            part.LocalScale = new Vector3(IsWide() ? wideScale : 1);
        }
    }
}
