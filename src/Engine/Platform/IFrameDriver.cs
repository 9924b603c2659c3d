using SkiaSharp;

namespace Glow;

/// <summary>What a window loop drives: the host.</summary>
public interface IFrameDriver
{
    /// <summary>Runs one sixtieth of a second.</summary>
    void RunFrame(in FrameInput input);

    /// <summary>Draws without changing the game.</summary>
    void Draw(SKCanvas canvas, int width, int height);

    /// <summary>A few times a second while the window is hidden and no frame runs.</summary>
    void Idle(DateTime utcNow) { }
}

/// <summary>All that one frame learns from outside.</summary>
public readonly ref struct FrameInput
{
    /// <summary>In the order in which they happened. When one picture needs several frames, the first gets them all.</summary>
    public ReadOnlySpan<InputEvent> Events { get; init; }
    public required ScreenFacts Screen { get; init; }
    public required DateTime UtcNow { get; init; }

    /// <summary>Real seconds since the frame before: 1/60, or 5 % more while the clock catches up with a slow machine.</summary>
    public required double RealDelta { get; init; }

    /// <summary>
    /// Real seconds for which the program stood still before this frame. The real clock jumps by them before anything else happens.
    /// </summary>
    public double Paused { get; init; }
}
