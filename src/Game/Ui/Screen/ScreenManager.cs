using System.Collections;

namespace Mirelglow;

/// <summary>Watches the window. When it changes, everything in the scene fits itself anew.</summary>
[HookOrder(-200)]
public sealed class ScreenManager : Component
{
    sealed class Seen
    {
        public int Width, Height;
        public ScreenOrientation Orientation;
        public bool IsFullScreen;
    }

    static Seen Last => Host.Current.State<Seen>();

    public static int mWidth => Last.Width;
    public static int mHeight => Last.Height;
    public static ScreenOrientation mOrientation => Last.Orientation;
    public static bool mIsFullScreen => Last.IsFullScreen;

    /// <summary>Comes first in every pass.</summary>
    public event Action? onScreenSizeChanged;

    protected override void OnCreated()
    {
        GuiBase.screenManager = this;
        Last.Width = 0;
        Last.Height = 0;
        Last.Orientation = ScreenOrientation.Unknown;
        Last.IsFullScreen = false;
        ResizeScreen();
    }

    protected override void OnLateFrame() => CheckSize();

    public void CheckSize()
    {
        var (width, height, orientation, full) = (Screen.Width, Screen.Height, Screen.Orientation, Screen.FullScreen);
        bool isTurned = orientation != ScreenOrientation.Unknown && orientation != Last.Orientation;
        if (!isTurned && (width, height, full) == (Last.Width, Last.Height, Last.IsFullScreen)) return;
        Last.Width = width;
        Last.Height = height;
        Last.Orientation = orientation;
        Last.IsFullScreen = full;
        ResizeScreen();
    }

    /// <summary>
    /// Twice, one frame apart: what the first round changes in the size of the interface, the second one sees.
    /// </summary>
    public void ResizeScreen()
    {
        onScreenSizeChanged?.Invoke();
        UIOptimizedAnchor.OnResize();
        GuiBase.UpdateResizeKoef();
        StartRoutine(ResizeAgain());
    }

    static IEnumerator ResizeAgain()
    {
        yield return null;
        UIOptimizedAnchor.OnResize();
    }
}
