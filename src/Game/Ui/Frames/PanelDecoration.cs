/*
 * Hangs this object's widget on the PanelBorder found among its parents and raises the widgets
 * below it by the border's depth. ApplyGuiSettings adds that depth instead of setting it, so each
 * further call raises them again.
 */
namespace Mirelglow;

/// <summary>
/// ApplyGuiSettings calculates with these numbers, so they must stay 0, 1 and 2.
/// </summary>
public enum HorizontalAnchor { Left = 0, Center = 1, Right = 2 }
public enum VerticalAnchor { Top = 0, Center = 1, Bottom = 2 }

/// <summary>A decoration that keeps its place on a window's border, whatever the window's size.</summary>
public sealed class PanelDecoration : Component
{
    public HorizontalAnchor anchorHorizontal;
    public VerticalAnchor anchorVertical;
    /// <summary>Four offsets from the anchor: left, right, bottom, top.</summary>
    public Rect anchorRect, anchorRectBig;
    public bool apply;

    public void ApplyGuiSettings()
    {
        if (InParents<PanelBorder>(inactiveToo: true) is not { } border)
        {
            Log.Error("PanelBorder not found!", this);
            return;
        }
        var offsets = border.PanelType == PanelBorder.Type.Big ? anchorRectBig : anchorRect;
        // Left, Center and Right give 0, 0.5 and 1; Top, Center and Bottom give 1, 0.5 and 0, as
        // heights count from below.
        float across = (int)anchorHorizontal / 2f, up = 1 - (int)anchorVertical / 2f;
        if (Get<Widget>() is { } widget)
        {
            // Left and right share one relative point, so the offsets alone make the width: 10 and
            // 60 give 50.
            widget.LeftAnchor = Edge(across, offsets.X);
            widget.RightAnchor = Edge(across, offsets.Y);
            widget.BottomAnchor = Edge(up, offsets.Width);
            widget.TopAnchor = Edge(up, offsets.Height);
            widget.ResetAndUpdateAnchors();
        }
        int depth = (border.uiWidget.Alive() ?? border.Get<Widget>())?.Depth ?? 0;
        foreach (var part in Owner.AllInChildren<Widget>(inactiveToo: true)) part.Depth += depth;

        EdgeAnchor Edge(float relative, float offset) => new() { Target = border.Owner, Relative = relative, Offset = offset };
    }
}
