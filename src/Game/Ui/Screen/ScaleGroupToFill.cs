/*
 * On each resize, measures the joint bounds of a group of sprites and scales their common target
 * by one whole number, so that the group covers the camera's view in both directions.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>Enlarges several sprites together, in whole steps, until they cover the view.</summary>
public sealed class ScaleGroupToFill : ScreenSizeListener
{
    /// <summary>All sprites below the object when none are named.</summary>
    public List<SpriteRenderer> background = [];
    public SceneObject? resizedTransform;
    [NotStored] public Bounds combinedBounds;

    public override void OnResize() => ResizeSpritesToScreen();
    public void Resize() => ResizeSpritesToScreen();

    public void ResizeSpritesToScreen()
    {
        if (Camera.Main == null) return;
        // The sprites found are kept in the list, so later calls don't search again.
        if (background.Count == 0)
        {
            Owner.AllInChildren(background, inactiveToo: true);
            if (background.Count == 1) Log.Warning("Maybe use ScaleToFill scrip[t isntead?", this);
        }
        var target = resizedTransform.Alive() ?? Owner;
        // Back to scale one before measuring, or the previous scale would count into the bounds.
        target.LocalScale = Vector3.One;
        bool isFirst = true;
        foreach (var sprite in background)
        {
            if (sprite == null) continue;
            combinedBounds = isFirst ? sprite.Bounds : Bounds.Union(combinedBounds, sprite.Bounds);
            isFirst = false;
        }
        if (isFirst) return;
        var size = combinedBounds.Size;
        // The larger step wins: a view of 20 x 10 over bounds of 8 x 6 gives 3 and 2, so the scale
        // is 3.
        target.LocalScale =
            new Vector3(new Vector2(Math.Max(Steps(UIUtils.GetCameraWidth() / size.X), Steps(UIUtils.GetCameraHeight() / size.Y))), 1);

        static float Steps(float ratio) => float.IsNaN(ratio) ? 1 : MathF.Ceiling(ratio);
    }
}
