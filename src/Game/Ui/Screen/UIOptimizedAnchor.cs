/*
 * Turns the insets of the safe area into the PixelOffset of a SideAnchor. Scene start, enabling
 * and every frame renew the offset before the base class does its own step. UIRootWide calls
 * FixRespectSafeArea as well, with forced set, which works even where respectSafeArea is off.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>Keeps its object at a side of the window, inside what notches and round corners leave free.</summary>
public sealed class UIOptimizedAnchor : SideAnchor
{
    const int TooFar = 100001;

    public bool respectSafeArea;
    /// <summary>For ourselves: shows the measures.</summary>
    public LabelWidget? debugLabel;

    /// <summary>Everything that follows the window's size fits itself anew.</summary>
    public static void OnResize() => Ui.RaiseScreenResized();

    protected override void OnSceneStart()
    {
        FixRespectSafeArea(forced: false);
        base.OnSceneStart();
    }

    protected override void OnEnabled()
    {
        FixRespectSafeArea(forced: false);
        base.OnEnabled();
    }

    protected override void OnFrame()
    {
        FixRespectSafeArea(forced: false);
        base.OnFrame();
    }

    public void UpdateAnchor()
    {
        Place();
        FixRespectSafeArea(forced: false);
    }

    public void FixRespectSafeArea(bool forced)
    {
        if (!respectSafeArea && !forced) return;
        GuiBase.UpdateResizeKoef();
        float units = 1 / GuiBase.resizeKoef;
        var safe = SafeArea.FromTop(Screen.SafeArea);
        // Insets are rounded in interface units and become pixels again only in PixelOffset: at a
        // resizeKoef of 2, 101 pixels give 50.5, rounded to 50, hence 100 pixels.
        int top = Round(safe.Y * units), left = Round(safe.X * units);
        int bottom = Round((Screen.Height - safe.Top) * units), right = Round((Screen.Width - safe.Right) * units);
        // The top inset pushes downwards, so it turns negative.
        top = top >= TooFar ? 0 : -top;
        bottom = bottom >= TooFar ? 0 : bottom;
        // Half the difference of opposite insets: left 0 and right 40 give -20, the middle of the
        // free width.
        int middleY = (bottom + top) / 2, middleX = (left - right) / 2;
        debugLabel?.Text = SafeArea.Describe(safe);
        int x = Side is Side.BottomLeft or Side.Left or Side.TopLeft ? left
            : Side is Side.BottomRight or Side.Right or Side.TopRight ? -right : middleX;
        int y = Side is Side.TopLeft or Side.Top or Side.TopRight ? top
            : Side is Side.BottomLeft or Side.Bottom or Side.BottomRight ? bottom : middleY;
        PixelOffset = new Vector2(x, y) * GuiBase.resizeKoef;

        static int Round(float value) => (int)MathF.Round(value);
    }
}
