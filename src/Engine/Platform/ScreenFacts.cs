namespace Glow;

/// <summary>A rectangle in drawable pixels, origin bottom left.</summary>
public readonly record struct PixelArea(int X, int Y, int Width, int Height);

/// <summary>Desktops answer <see cref="Unknown"/>, which never counts as a change.</summary>
public enum ScreenOrientation { Unknown, Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight }

public readonly record struct ScreenFacts
{
    /// <summary>Drawable pixels.</summary>
    public required int Width { get; init; }
    public required int Height { get; init; }
    public required PixelArea SafeArea { get; init; }

    public float DotsPerInch { get; init; } = 96;

    /// <summary>1 on ordinary displays, 2 where everything is drawn twice as large.</summary>
    public float Scale { get; init; } = 1;
    public float RefreshRate { get; init; } = 60;
    public bool IsFullScreen { get; init; }
    public ScreenOrientation Orientation { get; init; }

    public ScreenFacts() { }

    public static ScreenFacts OfSize(int width, int height) =>
        new() { Width = width, Height = height, SafeArea = new(0, 0, width, height) };
}
