using System.Numerics;

namespace Glow;

public enum AspectMode
{
    Free = 0,

    /// <summary>The height follows the width.</summary>
    ByWidth = 1,

    /// <summary>The width follows the height.</summary>
    ByHeight = 2,
}

/// <summary>
/// Something drawn on a panel. A widget fades all widgets below it with it. It takes presses only through a collider
/// on its object.
/// </summary>
public abstract class Widget : Region
{
    [Stored] int depth, width = 100, height = 100;
    [Stored] Color color = Color.White;
    [Stored] Pivot pivot = Pivot.Center;
    [Stored] AspectMode aspectMode;
    [Stored] float aspectRatio = 1;

    /// <summary>The object's box collider follows the widget's size.</summary>
    public bool FitCollider;

    Rect fittedCollider;

    /// <summary>Higher numbers lie in front, within the panel.</summary>
    public int Depth { get => depth; set { if (depth != value) { depth = value; Redraw(); } } }

    internal void SetDepthSilently(int value) => depth = value;

    public int Width
    {
        get => width;
        set
        {
            width = Math.Max(value, 0);
            if (aspectMode == AspectMode.ByWidth) height = (int)MathF.Round(width / aspectRatio);
        }
    }

    public int Height
    {
        get => height;
        set
        {
            height = Math.Max(value, 0);
            if (aspectMode == AspectMode.ByHeight) width = (int)MathF.Round(height * aspectRatio);
        }
    }

    public Vector2 Size { get => new(width, height); set => (Width, Height) = ((int)MathF.Round(value.X), (int)MathF.Round(value.Y)); }

    public Color Color { get => color; set => color = value; }
    public override float Alpha { get => color.A; set => color = color.WithAlpha(value); }

    /// <summary>The point of the widget that stands on its object.</summary>
    public Pivot Pivot { get => pivot; set => pivot = value; }

    public AspectMode AspectMode { get => aspectMode; set => aspectMode = value; }

    /// <summary>Width by height.</summary>
    public float AspectRatio { get => aspectRatio; set => aspectRatio = value > 0 ? value : 1; }

    public override Rect LocalRect
    {
        get
        {
            var offset = pivot.Offset();
            return new(-offset.X * width, -offset.Y * height, width, height);
        }
    }

    public Panel? Panel { get; private set; }

    /// <summary>Null until the panel has been laid out with this widget.</summary>
    public DrawCall? DrawCall { get; internal set; }

    /// <summary>The picture's own size in units, or none.</summary>
    public virtual Vector2 NaturalSize => default;

    /// <summary>Neighbours on a panel with the same key go out in one draw call.</summary>
    protected internal virtual object? DrawKey => null;

    /// <summary>Takes the picture's own size, made smaller in proportion to fit the limits; 0 is no limit.</summary>
    public void TakeNaturalSize(int maxWidth = 0, int maxHeight = 0)
    {
        var size = NaturalSize;
        if (size.X <= 0 || size.Y <= 0) return;
        float scale = 1;
        if (maxWidth > 0) scale = Math.Min(scale, maxWidth / size.X);
        if (maxHeight > 0) scale = Math.Min(scale, maxHeight / size.Y);
        var mode = aspectMode;
        aspectMode = AspectMode.Free;
        Size = size * scale;
        aspectMode = mode;
        aspectRatio = size.X / size.Y;
    }

    /// <summary>Its place among the draw calls may have changed.</summary>
    protected void Redraw() => Panel?.Refresh();

    /// <summary>Draws into <see cref="Region.LocalRect"/>; the canvas stands in this object's space.</summary>
    protected internal abstract void Draw(Canvas2D canvas, float alpha);

    protected override void Fit(Rect inParent)
    {
        Vector3 scale = Owner.LocalScale, at = Owner.LocalPosition;
        if (scale.X == 0 || scale.Y == 0) return;
        Size = inParent.Size / new Vector2(scale.X, scale.Y);
        var offset = pivot.Offset();
        Vector3 place = new(inParent.X + offset.X * width * scale.X, inParent.Y + offset.Y * height * scale.Y, at.Z);
        if (place != at) Owner.LocalPosition = place;
    }

    internal override void LayOut(int pass)
    {
        base.LayOut(pass);
        if (!FitCollider) return;
        var rect = LocalRect;
        if (rect == fittedCollider || Owner.Get<BoxCollider>().Alive() is not { } box) return;
        fittedCollider = rect;
        (box.Size, box.Offset) = (rect.Size, rect.Center);
    }

    internal Panel FindPanel()
    {
        for (var region = Above; region != null; region = region.Above)
            if (region is Panel panel) return panel;
        return OwnPanelAtTop();
    }

    internal void MoveTo(Panel? next)
    {
        if (Panel is { } before && before == next) return;
        Panel?.Remove(this);
        Panel = next;
        next?.Add(this);
    }

    // Widgets outside any panel still show: their topmost object gets one.
    Panel OwnPanelAtTop()
    {
        var top = Owner;
        while (top.Parent is { } parent) top = parent;
        return (Owner.InterfaceRoot()?.Owner ?? top).GetOrAdd<Panel>();
    }
}
