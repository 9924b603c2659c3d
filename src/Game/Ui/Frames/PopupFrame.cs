using System.Numerics;

namespace Mirelglow;

/// <summary>Lets a popup's frame follow its words and the window, so that nothing is ever cut off.</summary>
public sealed class PopupFrame : Component
{
    const int Margin = 12, WideMargin = 30, RibbonAbove = 50;

    // Its tails hang over the contents of a frame that is wider.
    const int RibbonUp = 36, RibbonUpOverContents = 50;

    /// <summary>There is a ribbon only where there is a title.</summary>
    public Widget? ribbon;
    public LabelWidget? title;

    /// <summary>The frame is as high as this text and what stands around it need.</summary>
    public LabelWidget? text;
    public int aroundText = 190, least = 260, most = 900;

    /// <summary>How far figures, ribbon and buttons stand out of the frame, in units.</summary>
    public int above = RibbonAbove, below = 80;
    /// <summary>If given, "above" counts only while they are shown.</summary>
    public SceneObject? figures;
    /// <summary>The frame leaves room for it while it is shown.</summary>
    public SidePanel? side;

    protected override void OnEnabled() => Fit();
    protected override void OnSceneStart() => Fit();
    protected override void OnLateFrame() => Fit();

    public void Fit()
    {
        if (Get<Widget>() is not { } frame || InParents<UiRoot>(inactiveToo: true) is not { } root) return;
        // Faded, not switched off: the title may only now be getting its words.
        if (ribbon != null && title != null) ribbon.Alpha = title.Text != "" && title.Owner.Active ? 1 : 0;
        ribbon?.TopAnchor?.Offset = frame.Width > ribbon.Width ? RibbonUpOverContents : RibbonUp;
        if (text != null) FollowText(frame, text);

        var taken = side is { shown: true } ? side.Outward * side.size : Vector3.Zero;
        int beside = WideForm.IsDue ? WideMargin : Margin;
        var room = root.Size - new Vector2(2 * beside + Math.Abs(taken.X), 2 * Margin + Math.Abs(taken.Y));
        int above = figures is { Active: false } ? RibbonAbove : this.above;
        float scale = Math.Min(1, Math.Min(room.X / frame.Width, room.Y / (above + frame.Height + below)));
        // All of it stands in the middle, not the frame alone.
        var place = Owner.LocalPosition with { Y = ((below - above) * scale - taken.Y) / 2 };
        if (Owner.LocalPosition != place) Owner.LocalPosition = place;
        if (Owner.LocalScale.X != scale) Owner.LocalScale = new Vector3(scale, scale, 1);
    }

    void FollowText(Widget frame, LabelWidget words)
    {
        int room = most - aroundText;
        if (words.Overflow == TextOverflow.GrowHeight && words.NaturalSize.Y > room)
            (words.Overflow, words.Height) = (TextOverflow.Shrink, room);
        int height = Math.Clamp((int)words.NaturalSize.Y + aroundText, least, most);
        if (frame.Height != height) frame.Height = height;
    }
}
