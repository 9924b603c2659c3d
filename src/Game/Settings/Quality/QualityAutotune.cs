namespace Mirelglow;

/// <summary>
/// Steps the quality down while frames are few, and up, twice at most, while they are many. No scene of this game has it.
/// </summary>
public sealed class QualityAutotune : Component
{
    public const float DecreaseInterval = 5, IncreaseInterval = 30;
    const float LongFrameSeconds = 0.25f;
    const int MostLongFramesInARow = 10, MostIncreases = 2;

    /// <summary>Counts the frames of some seconds.</summary>
    sealed class Window(float seconds)
    {
        public readonly RealTimer Timer = new(seconds);
        long firstFrame = Clock.Frame;

        /// <summary>Frames per second when the time is up; it then begins anew.</summary>
        public float? Finish()
        {
            if (!Timer.IsEnded) return null;
            float rate = (Clock.Frame - firstFrame) / seconds;
            firstFrame = Clock.Frame;
            Timer.Reset();
            return rate;
        }
    }

    public bool AllowAutotuning = true;

    Window low = null!, high = null!;
    int increaseCount, skipCount;

    protected override void OnEnabled()
    {
        low = new Window(DecreaseInterval);
        high = new Window(IncreaseInterval);
        increaseCount = 0;
    }

    protected override void OnFrame()
    {
        if (Utils.GetKeyDown(Key.PageDown, control: true)) Step(-1);
        if (Utils.GetKeyDown(Key.PageUp, control: true)) Step(1);

        // A scene that loads says nothing about the device.
        skipCount = Clock.RealDelta > LongFrameSeconds && skipCount < MostLongFramesInARow ? skipCount + 1 : 0;
        if (skipCount > 0) low.Timer.Shift((float)Clock.RealDelta);
        if (!AllowAutotuning) return;
        if (low.Finish() is { } fpsLow && fpsLow < QualityDetection.LowFpsLimit()) Decrease(fpsLow);
        if (high.Finish() is { } fpsHigh && fpsHigh > QualityDetection.HighFpsLimit() && QualityDetection.IsAutotuneQuality())
            Increase(fpsHigh);
    }

    static void Decrease(float fpsLow)
    {
        if (Step(-1)) Log.Info($"Setting quality level to {QualityLevel.GetLevel()} because of low fps {fpsLow}");
    }

    void Increase(float fpsHigh)
    {
        var before = QualityLevel.GetLevel();
        if (increaseCount == MostIncreases || !Step(1)) return;
        increaseCount++;
        Log.Info($"Setting quality level {before} -> {QualityLevel.GetLevel()} because of high fps {fpsHigh}");
    }

    /// <summary>False at the end of the range.</summary>
    static bool Step(int by)
    {
        var next = QualityLevel.Allowed((int)QualityLevel.GetLevel() + by);
        if (next == QualityLevel.GetLevel()) return false;
        QualityDetection.SetQuality((int)next, overrideQuality: true);
        return true;
    }
}
