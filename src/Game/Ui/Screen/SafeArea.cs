/*
 * Turns a safe area in window pixels into interface units by dividing by GuiBase.resizeKoef, then
 * clips a panel to it or describes it as text for debugging.
 */
using System.Globalization;
using System.Numerics;

namespace Mirelglow;

/// <summary>Fits panels into the part of the window that notches and round corners leave free.</summary>
static class SafeArea
{
    /// <summary>The same rectangle counted from the top edge.</summary>
    public static Rect FromTop(PixelArea area) => new(area.X, Screen.Height - area.Height - area.Y, area.Width, area.Height);

    /// <param name="area">In pixels from the bottom left.</param>
    public static void Fit(Panel panel, PixelArea area, LabelWidget? debugLabel)
    {
        float k = GuiBase.resizeKoef;
        // Flips the vertical origin: in a window 2000 high, an area 1800 high starting 50 above
        // the bottom begins 150 below the top.
        var safe = FromTop(area);
        float left = safe.X / k, top = safe.Y / k, width = safe.Width / k, height = safe.Height / k;
        float right = Screen.Width / k - (left + width), bottom = Screen.Height / k - (top + height);
        panel.Clipping = Clipping.Limits;
        panel.ClipOffset = new Vector2(left, -top);
        // Offset and centre add up to the safe area's middle, seen from the window's middle. With
        // top 100 and bottom 40, y is -100 + 70 = -30, half the difference of the margins.
        panel.ClipCenter = new Vector2(-left / 2 - right / 2, top / 2 + bottom / 2);
        panel.ClipSize = new Vector2(width, height);
        // Runs after the clip values are set, so that the anchors follow the new limits.
        panel.UpdateAnchors();
        if (debugLabel != null)
            debugLabel.Text += string.Create(CultureInfo.InvariantCulture,
                $"\r\n----\r\nTop offset: {top}\r\nBottom offset: {bottom}\r\nHeight: {height}\r\n");
    }

    public static string Describe(Rect area)
    {
        float k = GuiBase.resizeKoef;
        return string.Create(CultureInfo.InvariantCulture,
            $"Screen size: {Screen.Width} x {Screen.Height} DPI {Screen.DotsPerInch}\r\n"
            + $"Current: {Screen.Width} x {Screen.Height}\r\n\r\n"
            + $"Interface: {Screen.Width / k} x {Screen.Height / k}\r\n\r\n"
            + $"Safe area: {area}\r\n"
            + $"Safe area MULT: {new Rect(area.X / k, area.Y / k, area.Width / k, area.Height / k)}\r\n");
    }
}
