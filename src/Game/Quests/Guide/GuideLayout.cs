using System.Numerics;

namespace Mirelglow;

/// <summary>Keeps a guided step's words near what they speak of without covering it, and the light on it, in any window.</summary>
[HookOrder(10)]
public sealed class GuideLayout : Component
{
    const float GlidePerSecond = 10, FadePerSecond = 4, Margin = 16, ClearOfTarget = 96, ClearOfArrow = 210;

    public required TutorialOverlay overlay;

    /// <summary>Holds the words.</summary>
    public required SceneObject stand;

    /// <summary>What the words and their speaker take up round the stand.</summary>
    public Rect room;

    /// <summary>In wide windows: as a rule, and in the corner beside a popup.</summary>
    public float wideScale = 0.85f, cornerScale = 0.76f;

    /// <summary>In upright windows no corner is free. The words stand this far above a popup's middle, under its heading.</summary>
    public float underHeading = 256;

    /// <summary>Left out under a heading, which it would cover.</summary>
    public required SceneObject speaker;

    /// <summary>Darkens all but its own middle.</summary>
    public required Widget spotlight;

    UiRoot? root;
    bool wasShown;

    bool IsUnderHeading => overlay.showsAll && !ScreenSizeListener.IsWide();

    protected override void OnCreated() => (root, spotlight.Alpha) = (InParents<UiRoot>(), 0);

    protected override void OnLateFrame()
    {
        bool isShown = overlay.label.ActiveAndEnabled || overlay.uiPanel is { ActiveInTree: true };
        Vector2? focus = overlay.Focus is { } target ? overlay.PlaceOf(target) : null;
        float seconds = (float)Clock.RealDelta;
        spotlight.Alpha =
            Math.Clamp(spotlight.Alpha + (focus == null || overlay.showsAll ? -FadePerSecond : FadePerSecond) * seconds, 0, 1);
        if (focus is { } lit) spotlight.Owner.LocalPosition = new Vector3(lit, 0);
        if (isShown && root != null)
        {
            float scale = !ScreenSizeListener.IsWide() ? 1 : overlay.showsAll ? cornerScale : wideScale;
            var place = Place(focus, root.Size / 2, Rect.Around(room.Center * scale, room.Size * scale));
            if (IsUnderHeading) speaker.Active = false;
            stand.LocalScale = new Vector3(scale);
            stand.LocalPosition = Calc.Lerp(stand.LocalPosition, new Vector3(place, 0), wasShown ? GlidePerSecond * seconds : 1);
        }
        wasShown = isShown;
    }

    // Above the target where there is room, for a finger hides what lies below it.
    Vector2 Place(Vector2? focus, Vector2 half, Rect taken)
    {
        float lowest = Margin - half.Y - taken.Y, highest = half.Y - Margin - taken.Top,
            widest = Math.Max(0, half.X - Margin - taken.Right);
        if (overlay.showsAll && overlay.wordsPlace.Alive() is { } own) return overlay.PlaceOf(own);
        if (IsUnderHeading) return new(0, underHeading);
        if (overlay.showsAll) return new(-widest, highest);
        if (focus is not { } at) return new(0, lowest);
        // The middle of a popup is where the player stirs and draws, and a picture stands above its number.
        if (overlay.IsInPopup) return new(0, at.Y < -Margin ? highest : lowest);
        // The pointer on the map comes from above.
        float arrow = overlay.tutorialArrow.Active ? overlay.tutorialArrow.LocalPosition.Y - at.Y : ClearOfArrow;
        float above = at.Y + (arrow > 1 ? ClearOfArrow : ClearOfTarget) - taken.Y,
            below = at.Y - (arrow < -1 ? ClearOfArrow : ClearOfTarget) - taken.Top;
        return new(Calc.Clamp(at.X, -widest, widest), Calc.Clamp(above <= highest ? above : below, lowest, highest));
    }
}
