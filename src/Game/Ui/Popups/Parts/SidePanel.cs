using System.Numerics;

namespace Mirelglow;

public enum PanelPosition { Left = 0, Right = 1, Bottom = 2, Top = 3 }

/// <summary>A strip at one side of the screen that follows its popup in and goes out before it.</summary>
public sealed class SidePanel : ScreenSizeListener
{
    public PanelPosition pos;
    /// <summary>How thick the strip is, in units.</summary>
    public int size = 360;
    /// <summary>How much further out it hides, for parts that stand beyond its edge.</summary>
    public int tweenOffset;
    /// <summary>The strip's background, anchored to what it stands on.</summary>
    public Widget? panelSprite;
    /// <summary>The popup's own when none is set.</summary>
    public MainPanel? mainPanel;
    /// <summary>It lies on the object above it, a part of the popup, and so moves with it.</summary>
    public bool isInside;
    /// <summary>With nothing to show it takes no room inside a popup.</summary>
    [NotStored] public bool isEmpty;
    [NotStored] public bool shown;
    SceneObject? screen;

    /// <summary>From the middle to its side.</summary>
    public Vector3 Outward => isInside ? Vector3.Zero : pos switch
    {
        PanelPosition.Left => -Vector3.UnitX,
        PanelPosition.Right => Vector3.UnitX,
        PanelPosition.Bottom => -Vector3.UnitY,
        _ => Vector3.UnitY,
    };

    public override void OnResize()
    {
        if (shown) SetVisible(true);
    }

    public void SetVisible(bool showSidePanel)
    {
        shown = showSidePanel;
        Owner.Active = showSidePanel && !(isInside && isEmpty);
        Sync();
    }

    public void SetEmpty(bool hasNothingToShow)
    {
        isEmpty = hasNothingToShow;
        OnResize();
    }

    /// <summary>Puts the strip on its side again and moves the main panel.</summary>
    public void Sync()
    {
        if (panelSprite.Alive() is not { } strip) return;
        screen ??= strip.LeftAnchor?.Target ?? strip.RightAnchor?.Target ?? strip.BottomAnchor?.Target ?? strip.TopAnchor?.Target;
        if ((isInside ? Owner.Parent : screen).Alive() is not { } target)
        {
            Log.Error("Anchor not found for side panel!", this);
            return;
        }
        // Three sides lie on the target's, the inner one so far from its opposite.
        strip.LeftAnchor = Edge(pos == PanelPosition.Right, pos == PanelPosition.Right ? -size : 0);
        strip.RightAnchor = Edge(pos != PanelPosition.Left, pos == PanelPosition.Left ? size : 0);
        strip.BottomAnchor = Edge(pos == PanelPosition.Top, pos == PanelPosition.Top ? -size : 0);
        strip.TopAnchor = Edge(pos != PanelPosition.Bottom, pos == PanelPosition.Bottom ? size : 0);
        strip.Pivot = pos switch
        {
            PanelPosition.Left => Pivot.Left,
            PanelPosition.Right => Pivot.Right,
            PanelPosition.Bottom => Pivot.Bottom,
            _ => Pivot.Top,
        };
        strip.ResetAndUpdateAnchors();
        mainPanel ??= InParents<IngamePopupGeneral>(inactiveToo: true)?.InChildren<MainPanel>(inactiveToo: true);
        mainPanel.Alive()?.Sync(this);

        EdgeAnchor Edge(bool far, float offset) => new() { Target = target, Relative = far ? 1 : 0, Offset = offset };
    }

    /// <summary>Where it hides.</summary>
    public Vector3 GetStartPosition() => Outward * (size + tweenOffset);
    public Vector3 GetEndPosition() => Vector3.Zero;

    public void Show()
    {
        var slide = TweenPosition.Begin(Owner, GuiSettings.ShowHideTime, GetEndPosition());
        slide.from = GetStartPosition();
        slide.Method = GuiSettings.SideOpenMethod;
    }

    public void Hide() =>
        TweenPosition.Begin(Owner, GuiSettings.ShowHideTime, GetStartPosition()).Method = GuiSettings.SideCloseMethod;

    /// <summary>Takes over the depths of another side panel.</summary>
    public void SetDepth(SidePanel sidePanel)
    {
        if (Get<Widget>() is { } own && sidePanel.Get<Widget>() is { } other) own.Depth = other.Depth;
        if (panelSprite != null && sidePanel.panelSprite != null) panelSprite.Depth = sidePanel.panelSprite.Depth;
    }
}
