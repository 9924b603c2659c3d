namespace Glow;

/// <summary>The window, in drawable pixels. Constant during a frame.</summary>
public static class Screen
{
    static Host Host => Host.Current;

    public static int Width => Host.Screen.Width;
    public static int Height => Host.Screen.Height;

    /// <summary>Width by height; 16/9 while the height is 0.</summary>
    public static float Aspect => Height == 0 ? 16f / 9f : (float)Width / Height;

    /// <summary>Free of notches and rounded corners; pixels, origin bottom left.</summary>
    public static PixelArea SafeArea => Host.Screen.SafeArea;
    public static float DotsPerInch => Host.Screen.DotsPerInch;

    /// <summary>1 on ordinary displays, 2 where everything is drawn twice as large.</summary>
    public static float Scale => Host.Screen.Scale;
    public static ScreenOrientation Orientation => Host.Screen.Orientation;

    public static bool FullScreen { get => Host.Platform.FullScreen; set => Host.Platform.FullScreen = value; }
    public static bool KeepAwake { get => Host.Platform.KeepAwake; set => Host.Platform.KeepAwake = value; }
}
