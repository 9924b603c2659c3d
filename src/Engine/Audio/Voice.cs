namespace Glow;

/// <summary>How a clip sounds while it plays.</summary>
/// <param name="Pitch">1 plays as recorded, 2 an octave higher and twice as fast.</param>
/// <param name="Priority">0 to 255. When too much sounds at once, the highest numbers fall silent first.</param>
/// <param name="IgnoresListener">The listener's volume does not touch it: music plays on while sounds are muted.</param>
/// <param name="IgnoresPause">It goes on while all others stand still.</param>
public readonly record struct VoiceSettings(float Volume = 1, float Pitch = 1, bool Loops = false,
    int Priority = 128, bool IgnoresListener = false,
    bool IgnoresPause = false)
{
    public VoiceSettings() : this(1) { }
}

/// <summary>One clip that sounds. The mixer uses it again when the clip has ended; <see cref="Run"/> tells the uses apart.</summary>
sealed class Voice
{
    /// <summary>Output frames that are mixed in one go.</summary>
    public const int BlockFrames = 256;
    const double FastestStep = 8;

    /// <summary>Every change of volume takes up to 5 ms: a jump would click.</summary>
    const float RampStep = 1 / (0.005f * Mixer.SampleRate);

    /// <summary>A note that is cut off fades a little longer: within 5 ms it would tick.</summary>
    const float EndStep = 1 / (0.015f * Mixer.SampleRate);

    /// <summary>The highest sample of what is lost among other sounds.</summary>
    const float Unheard = 0.003f;

    AudioClip clip = null!;
    ClipStream? stream;
    VoiceSettings settings;

    /// <summary>In frames of the clip. A stream counts on from loop to loop.</summary>
    double position;
    float gain;
    bool isHeard;

    public int Run { get; private set; }
    public bool IsActive { get; private set; }

    /// <summary>Fades out and is free then.</summary>
    public bool IsEnding { get; private set; }

    /// <summary>A chime is heard for tenths of a second, and rings on for two: its tail makes room for anything.</summary>
    public int Priority => IsTail ? int.MaxValue : settings.Priority;

    // Streams are music and films, which may fall silent for a moment.
    bool IsTail => isHeard && Loudness < Unheard && position > clip.Frames / 4 && !settings.Loops && stream == null;

    /// <summary>The highest sample of the last block; before the first, how loud it will start.</summary>
    public float Loudness { get; private set; }
    public double Seconds => position % clip.Frames / clip.SampleRate;

    double Step => Math.Clamp(settings.Pitch * clip.SampleRate / (double)Mixer.SampleRate, 0.01, FastestStep);

    public void Start(AudioClip newClip, ClipStream? newStream, in VoiceSettings newSettings, double seconds, float startGain)
    {
        Free();
        clip = newClip;
        stream = newStream;
        settings = newSettings;
        IsActive = true;
        IsEnding = false;
        position = clip.FrameAt(seconds);
        // A clip's own first moment is soft; one that starts in the middle has to fade in.
        gain = position == 0 ? startGain : 0;
        Loudness = startGain;
        isHeard = false;
    }

    public void Change(in VoiceSettings newSettings)
    {
        bool wasLoop = settings.Loops;
        settings = newSettings;
        if (wasLoop != settings.Loops) Seek(Seconds);
    }

    public void Seek(double seconds)
    {
        position = clip.FrameAt(seconds);
        if (stream == null) return;
        stream.Close();
        stream = new ClipStream(clip, (long)position, settings.Loops);
    }

    public void End()
    {
        IsEnding = true;
        // When a source starts several times in a frame, only the last start sounds.
        if (!isHeard) Free();
    }

    void Free()
    {
        if (!IsActive) return;
        IsActive = false;
        Run++;
        stream?.Close();
        stream = null;
    }

    /// <summary>Lets time pass without a sound.</summary>
    public void Advance(double seconds, bool isPaused)
    {
        if (IsEnding)
        {
            Free();
            return;
        }
        if (!isPaused || settings.IgnoresPause) Move(seconds * Mixer.SampleRate * Step);
    }

    void Move(double frames)
    {
        position += frames;
        if (position < clip.Frames) return;
        if (!settings.Loops) Free();
        else if (stream == null) position %= clip.Frames;
    }

    /// <param name="window">Room for the clip's samples around those that are needed.</param>
    public void Mix(Span<float> output, Span<float> window, float listener, bool isPaused)
    {
        isPaused &= !settings.IgnoresPause;
        float wanted = IsEnding || isPaused ? 0 : Math.Max(0, settings.Volume) * (settings.IgnoresListener ? 1 : listener);
        if (gain == 0 && wanted == 0 && (IsEnding || isPaused))
        {
            if (IsEnding) Free();
            return;
        }
        double step = Step;
        int frames = output.Length / 2;
        long first = (long)position - 1;
        window = window[..(2 * ((int)(frames * step) + 5))];
        if (!(stream?.TryRead(window, first) ?? clip.TryRead(window, first, settings.Loops))) return;

        double place = position - first;
        float ramp = IsEnding ? EndStep : RampStep, highest = 0;
        for (int i = 0; i < output.Length; i += 2, place += step)
        {
            gain += Math.Clamp(wanted - gain, -ramp, ramp);
            int at = (int)place * 2;
            float part = (float)(place - (int)place);
            float left = gain * Between(window[at - 2], window[at], window[at + 2], window[at + 4], part);
            float right = gain * Between(window[at - 1], window[at + 1], window[at + 3], window[at + 5], part);
            output[i] += left;
            output[i + 1] += right;
            highest = Math.Max(highest, Math.Max(Math.Abs(left), Math.Abs(right)));
        }
        (Loudness, isHeard) = (highest, true);
        Move(frames * step);
    }

    // A curve through four samples: straight lines between them would hiss at other pitches.
    static float Between(float before, float a, float b, float after, float part)
    {
        if (part == 0) return a;
        float slope = 0.5f * (b - before), bend = before - 2.5f * a + 2 * b - 0.5f * after, turn = 0.5f * (after - before) + 1.5f * (a - b);
        return ((turn * part + bend) * part + slope) * part + a;
    }
}
