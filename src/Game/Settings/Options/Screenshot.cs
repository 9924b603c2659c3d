using System.Globalization;

namespace Mirelglow;

/// <summary>Puts a picture of the screen into the data folder, with a flash and a click. This game's setup does not allow that.</summary>
public sealed class Screenshot : Component
{
    const int MillisecondsToClick = 300;

    /// <summary>Moves in with its own tween, and goes when that ends. Without it nothing is shown.</summary>
    public TweenPosition? XRoot;
    public TweenAlpha? Flash;
    public AudioClip? cameraSound;
    /// <summary>The picture is so many times as large as the window.</summary>
    public int scale = 2;

    public void StartScreenshot()
    {
        XRoot?.Owner.Active = false;
        Capture();
        if (XRoot == null)
        {
            SoundUtils.PlaySound(cameraSound);
            return;
        }
        XRoot.Owner.Active = true;
        Restart(XRoot);
        Restart(Flash);
        XRoot.OnFinished.SetOnce(() => XRoot.Owner.Active = false);
        UIUtils.SetTimeout(() => SoundUtils.PlaySound(cameraSound), MillisecondsToClick, "ScreenshotPlaySound");
    }

    static void Restart(Tween? tween)
    {
        tween?.Reset();
        tween?.PlayForward();
    }

    void Capture()
    {
        string time = Clock.LocalText("yyyy-MM-dd_HH-mm-ss");
        string name = string.Create(CultureInfo.InvariantCulture,
            $"Screen_{Stage.ActiveName}{The.languageSetup.CurrentLanguage}__{Screen.Width}x{Screen.Height}_{time}.png");
        Log.Info("!Capturing screenshot: " + name);
        using var picture = SceneView.Current.Capture(scale);
        try
        {
            File.WriteAllBytes(Path.Combine(Device.DataFolder, name), picture.ToPng());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{name} can't be written: {error.Message}");
        }
    }
}
