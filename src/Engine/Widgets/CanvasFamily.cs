using System.Numerics;

namespace Glow;

// The second family of interface classes. It shares layout, drawing and input with the first; only the order differs:
// what comes later among its siblings lies on top.

/// <summary>The top of a canvas. It lies above the panels of the first family.</summary>
[NeedsComponent(typeof(UiRoot))]
public sealed class CanvasScaler : Component
{
    public Vector2 ReferenceSize = new(720, 1280);

    protected internal override void OnEnabled()
    {
        Apply();
        if (Owner.Get<Panel>() is { } panel) (panel.SiblingOrder, panel.Depth) = (true, 100000);
    }

    /// <summary>After a change of <see cref="ReferenceSize"/>.</summary>
    public void Apply()
    {
        if (Owner.Get<UiRoot>() is not { } root) return;
        root.DesignWidth = (int)ReferenceSize.X;
        root.DesignHeight = (int)ReferenceSize.Y;
        root.Order = 1;
    }
}

/// <summary>Fades everything below its object together.</summary>
public sealed class CanvasGroup : EmptyWidget;

public sealed class CanvasImage : Sprite2DWidget;
public sealed class CanvasRawImage : TextureWidget;
public sealed class CanvasText : LabelWidget;
public sealed class CanvasButton : Button;

/// <summary>Places its object's region by parts of the parent's region and offsets from them.</summary>
public sealed class CanvasPlace : Component
{
    /// <summary>0 to 1 from the parent's bottom left.</summary>
    public Vector2 AnchorMin = new(0.5f), AnchorMax = new(0.5f);

    /// <summary>From the two anchors to the region's bottom left and top right.</summary>
    public Vector2 OffsetMin = new(-50), OffsetMax = new(50);

    /// <summary>The point that <see cref="AnchoredPosition"/> speaks of.</summary>
    public Vector2 Pivot = new(0.5f);

    /// <summary>From the middle between the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => OffsetMin + (OffsetMax - OffsetMin) * Pivot;
        set
        {
            var way = value - AnchoredPosition;
            OffsetMin += way;
            OffsetMax += way;
            Rebuild();
        }
    }

    /// <summary>How much larger the region is than the distance of its anchors.</summary>
    public Vector2 SizeDelta
    {
        get => OffsetMax - OffsetMin;
        set
        {
            var more = value - SizeDelta;
            OffsetMin = OffsetMin - more * Pivot;
            OffsetMax = OffsetMax + more * (Vector2.One - Pivot);
            Rebuild();
        }
    }

    /// <summary>Places the region now.</summary>
    public void Rebuild()
    {
        if (Owner.RegionOf() is not { } region || Owner.Parent is not { } parent) return;
        var all = parent.RegionOf()?.LocalRect ?? default;
        Vector2 corner = new(all.X, all.Y);
        region.FitInto(Rect.Between(corner + all.Size * AnchorMin + OffsetMin, corner + all.Size * AnchorMax + OffsetMax));
    }

    protected internal override void OnEnabled() => Rebuild();
    protected internal override void OnLateFrame() => Rebuild();
}
