using System.Numerics;

namespace Mirelglow;

/// <summary>
/// What fits a background to the window: a sprite or a mesh of the scene by its scale, a widget by its size. Each is found on
/// the same object.
/// </summary>
public abstract class PictureFitting : ScreenSizeListener
{
    public SpriteRenderer? background;
    public MeshRenderer? backgroundMesh;
    public Widget? backgroundWidget;
    [NotStored] public UiRoot? uiRoot;
    /// <summary>What is scaled.</summary>
    public SceneObject? resizedTransform;

    /// <summary>What the main camera shows, in world units.</summary>
    protected static Vector2 View => new(UIUtils.GetCameraWidth(), UIUtils.GetCameraHeight());

    public override void OnResize() => Resize();

    public void Resize()
    {
        ResizeSpriteToScreen();
        ResizeMeshToScreen();
        ResizeWidgetToScreen();
    }

    public void ResizeSpriteToScreen()
    {
        background ??= Get<SpriteRenderer>();
        if (background?.Sprite is not { } sprite || Camera.Main == null) return;
        var target = resizedTransform ??= background.Owner;
        target.LocalScale = Vector3.One;
        target.LocalScale = new Vector3(ScaleOfSprite(Ratio(View, sprite.WorldSize), target), 1);
    }

    public void ResizeMeshToScreen()
    {
        backgroundMesh ??= Get<MeshRenderer>();
        if (backgroundMesh?.SharedMaterial?.MainTexture is not { } texture || Camera.Main == null) return;
        var target = resizedTransform ??= backgroundMesh.Owner;
        target.LocalScale = Vector3.One;
        // The mesh is one unit on the texture's longer side.
        var part = new Vector2(texture.Width, texture.Height) / Math.Max(texture.Width, texture.Height);
        var steps = View / part;
        target.LocalScale = new Vector3(ScaleOfMesh(part, new(MathF.Ceiling(steps.X), MathF.Ceiling(steps.Y)), target), 1);
    }

    /// <summary>Covers the window, in the widget's own proportions when it keeps them.</summary>
    public void ResizeWidgetToScreen()
    {
        backgroundWidget ??= Get<Widget>();
        if (backgroundWidget is not { } widget) return;
        if ((uiRoot ??= InParents<UiRoot>(inactiveToo: true)) is not { } root)
        {
            Log.Error("No uiRoot found for " + Name);
            return;
        }
        var size = new Vector2(Screen.Width, Screen.Height) / root.PixelsPerUnit;
        float picture = widget.AspectRatio, screen = GetScreenKoef();
        if (widget.AspectMode != AspectMode.ByHeight)
            widget.Width = Up(size.X * (widget.AspectMode == AspectMode.ByWidth ? Math.Max(picture / screen, 1) : 1));
        if (widget.AspectMode != AspectMode.ByWidth)
            widget.Height = Up(size.Y * (widget.AspectMode == AspectMode.ByHeight ? Math.Max(screen / picture, 1) : 1));
    }

    protected abstract Vector2 ScaleOfSprite(Vector2 ratio, SceneObject target);

    protected virtual Vector2 ScaleOfMesh(Vector2 part, Vector2 steps, SceneObject target) => part * Math.Max(steps.X, steps.Y);

    /// <summary>By each side; 1 where that is no number.</summary>
    protected static Vector2 Ratio(Vector2 view, Vector2 size)
    {
        var ratio = view / size;
        return new(float.IsNaN(ratio.X) ? 1 : ratio.X, float.IsNaN(ratio.Y) ? 1 : ratio.Y);
    }

    // Rounding errors must not add a unit.
    static int Up(float value) => (int)MathF.Ceiling(value - 0.001f);
}

/// <summary>Shows the whole picture, with bands at two sides.</summary>
public sealed class ScaleToFit : PictureFitting
{
    protected override Vector2 ScaleOfSprite(Vector2 ratio, SceneObject target) => new(Math.Min(ratio.X, ratio.Y));
}

/// <summary>Covers the window; two sides of the picture are cut off.</summary>
public sealed class ScaleToFill : PictureFitting
{
    /// <summary>For pictures whose rim is there for unusual windows only.</summary>
    public float minScale;

    protected override Vector2 ScaleOfSprite(Vector2 ratio, SceneObject target) => new(Math.Max(Math.Max(ratio.X, ratio.Y), minScale));
}

/// <summary>Covers the window exactly, whatever that does to the picture's proportions.</summary>
public sealed class StretchToFill : PictureFitting
{
    /// <summary>Whatever the parents' scale.</summary>
    public bool absolute;

    protected override Vector2 ScaleOfSprite(Vector2 ratio, SceneObject target) => ratio / Above(target);
    protected override Vector2 ScaleOfMesh(Vector2 part, Vector2 steps, SceneObject target) => part * steps / Above(target);

    Vector2 Above(SceneObject target) => absolute ? new(target.WorldScale.X, target.WorldScale.Y) : Vector2.One;
}
