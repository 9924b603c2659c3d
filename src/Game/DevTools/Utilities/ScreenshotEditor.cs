using System.Globalization;

namespace Mirelglow;

/// <summary>Saves a picture of the window into the working folder, named after what hangs below it.</summary>
public sealed class ScreenshotEditor : Component
{
    /// <summary>The next frame takes a picture.</summary>
    public bool start;
    /// <summary>Times the window's size.</summary>
    public int scale = 1;

    protected override void OnFrame()
    {
        if (!start) return;
        start = false;
        CaptureScreenshot();
    }

    public string GenerateFilenameForScreenshot()
    {
        string subject = Owner.Children is [var first, ..] ? first.Get<IngamePopupGeneral>()?.GetType().Name ?? first.Name : Name;
        return string.Create(CultureInfo.InvariantCulture, $"Screenshot_{subject}_{Clock.LocalText("yyyy-MM-dd_HH-mm-ss")}.png");
    }

    public void CaptureScreenshot()
    {
        string file = GenerateFilenameForScreenshot();
        Log.Info("!Capturing screenshot: " + file);
        Shot.Save(Host.Current, file, scale);
    }
}
