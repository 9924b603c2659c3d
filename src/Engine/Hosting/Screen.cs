namespace Glow;

/// <summary>The window, in drawable pixels.</summary>
public static class Screen
{
    static ScreenState State => Host.Current.Screen;

    public static int Width => State.Width;
    public static int Height => State.Height;

    /// <summary>Width by height; 16/9 while the height is 0.</summary>
    public static float Aspect => State.Height == 0 ? 16f / 9f : (float)State.Width / State.Height;

    /// <summary>Free of notches and rounded corners; pixels, origin bottom left.</summary>
    public static PixelRect SafeArea => State.SafeArea ?? new PixelRect(0, 0, State.Width, State.Height);

    public static bool FullScreen { get => State.FullScreen; set => State.FullScreen = value; }
    public static float DotsPerInch => State.DotsPerInch;

    /// <summary>Pixels per point of an ordinary display.</summary>
    public static float Scale => State.Scale;
    public static ScreenOrientation Orientation => State.Orientation;
    public static bool KeepAwake { get => State.KeepAwake; set => State.KeepAwake = value; }

    /// <summary>Stored and read back; the game always runs at 60 frames per second.</summary>
    public static int TargetFrameRate { get => State.TargetFrameRate; set => State.TargetFrameRate = value; }

    /// <summary>Stored and read back, without effect.</summary>
    public static int VerticalSync { get => State.VerticalSync; set => State.VerticalSync = value; }
}

/// <summary>Desktops do not know theirs: unknown never counts as a change.</summary>
public enum ScreenOrientation { Unknown, Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight }

public readonly record struct PixelRect(float X, float Y, float Width, float Height);

/// <summary>What the window tells the host and takes from it.</summary>
public sealed class ScreenState
{
    public int Width { get; set; } = 720;
    public int Height { get; set; } = 1280;
    public PixelRect? SafeArea { get; set; }
    public bool FullScreen { get; set; }
    public float DotsPerInch { get; set; } = 96;
    public float Scale { get; set; } = 1;
    public ScreenOrientation Orientation { get; set; }
    public bool KeepAwake { get; set; }
    public int TargetFrameRate { get; set; } = 60;
    public int VerticalSync { get; set; } = 1;
}
