namespace Glow;

/// <summary>Plays a clip. It stands in for real pictures: one still that is shown for the clip's length, whose end always comes.</summary>
public sealed class VideoPlayer : Component
{
    public Sprite? Still;

    /// <summary>Seconds of real time.</summary>
    public float Length = 5;

    /// <summary>Of the clip's sound.</summary>
    public float Volume = 1;

    /// <summary>The clip has run to its end; not when it was stopped.</summary>
    public event Action? Ended;

    public bool IsPrepared => true;
    public bool IsPlaying { get; private set; }

    /// <summary>In seconds.</summary>
    public double Time { get; private set; }

    public void Play()
    {
        IsPlaying = true;
        if (Get<Sprite2DWidget>() is { } picture) picture.Sprite = Still;
    }

    public void Pause() => IsPlaying = false;
    public void Stop() => (IsPlaying, Time) = (false, 0);

    protected internal override void OnFrame()
    {
        if (!IsPlaying) return;
        Time += Clock.RealDelta;
        if (Time < Length) return;
        Stop();
        Ended?.Invoke();
    }
}
