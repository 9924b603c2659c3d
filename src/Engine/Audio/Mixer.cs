namespace Glow;

/// <summary>
/// Adds up all that sounds. The sound device's thread calls <see cref="Mix"/>; everything else belongs to the main
/// thread. The lock between them is held for fractions of a millisecond, and nothing here makes garbage.
/// </summary>
public sealed class Mixer
{
    public const int SampleRate = 48000;

    /// <summary>So many sound at once; for one more, the least important falls silent, and the quietest of those.</summary>
    public const int MostVoices = 32;

    /// <summary>Those that are fading out need room beside them.</summary>
    const int Slots = MostVoices + 16;

    readonly Lock gate = new();
    readonly Voice[] voices = new Voice[Slots];
    readonly float[] window = new float[2 * (Voice.BlockFrames * 8 + 8)];
    readonly Limiter limiter = new();
    float listenerVolume = 1;
    bool isPaused;

    public Mixer()
    {
        for (int i = 0; i < Slots; i++) voices[i] = new Voice();
    }

    /// <summary>There is no sound device: call <see cref="Advance"/>, and clips end when their time has passed.</summary>
    public bool IsSilent { get; init; }

    public float ListenerVolume
    {
        get => listenerVolume;
        set { lock (gate) listenerVolume = Math.Max(0, value); }
    }

    /// <summary>All clips stand still, also those that ignore the listener, unless they ignore this too.</summary>
    public bool IsPaused
    {
        get => isPaused;
        set { lock (gate) isPaused = value; }
    }

    /// <summary>Answers a handle that is not playing when everything that sounds now is more important.</summary>
    public PlayingClip Play(AudioClip clip, in VoiceSettings settings, double fromSeconds = 0)
    {
        if (clip.Frames == 0) return default;
        if (!clip.IsStreamed && !IsSilent) clip.Fetch();
        var stream = clip.IsStreamed && !IsSilent ? new ClipStream(clip, clip.FrameAt(fromSeconds), settings.Loops) : null;
        lock (gate)
        {
            if (FindRoom(settings.Priority) is not { } voice)
            {
                stream?.Close();
                return default;
            }
            float startGain = isPaused && !settings.IgnoresPause
                ? 0
                : Math.Max(0, settings.Volume) * (settings.IgnoresListener ? 1 : listenerVolume);
            voice.Start(clip, stream, settings, fromSeconds, startGain);
            return new PlayingClip(this, voice);
        }
    }

    Voice? FindRoom(int priority)
    {
        Voice? free = null, quietest = null, least = null;
        int sounding = 0;
        foreach (var voice in voices)
        {
            if (!voice.IsActive) free ??= voice;
            else if (voice.IsEnding) quietest = quietest == null || voice.Loudness < quietest.Loudness ? voice : quietest;
            else
            {
                sounding++;
                if (least == null || voice.Priority > least.Priority || (voice.Priority == least.Priority && voice.Loudness < least.Loudness))
                    least = voice;
            }
        }
        if (sounding >= MostVoices)
        {
            if (least!.Priority < priority) return null;
            least.End();
        }
        return free ?? quietest;
    }

    /// <summary>Lets time pass without a sound device.</summary>
    public void Advance(double seconds)
    {
        lock (gate)
        {
            foreach (var voice in voices)
            {
                if (voice.IsActive) voice.Advance(seconds, isPaused);
            }
        }
    }

    /// <summary>Fills the samples, left and right in turn, <see cref="SampleRate"/> of each a second.</summary>
    public void Mix(Span<float> samples)
    {
        samples.Clear();
        lock (gate)
        {
            for (int start = 0; start < samples.Length; start += 2 * Voice.BlockFrames)
            {
                var block = samples.Slice(start, Math.Min(2 * Voice.BlockFrames, samples.Length - start));
                foreach (var voice in voices)
                {
                    if (voice.IsActive) voice.Mix(block, window, listenerVolume, isPaused);
                }
            }
        }
        limiter.Apply(samples);
    }

    internal bool IsPlaying(Voice voice, int run)
    {
        lock (gate) return voice.Run == run && voice.IsActive && !voice.IsEnding;
    }

    internal double SecondsOf(Voice voice, int run)
    {
        lock (gate) return voice.Run == run && voice.IsActive ? voice.Seconds : 0;
    }

    internal void Change(Voice voice, int run, in VoiceSettings settings)
    {
        lock (gate) if (voice.Run == run && voice.IsActive) voice.Change(settings);
    }

    internal void Seek(Voice voice, int run, double seconds)
    {
        lock (gate) if (voice.Run == run && voice.IsActive) voice.Seek(seconds);
    }

    internal void Stop(Voice voice, int run)
    {
        lock (gate) if (voice.Run == run && voice.IsActive) voice.End();
    }
}

/// <summary>A clip that was started. Once it has ended, all calls do nothing.</summary>
public readonly struct PlayingClip
{
    readonly Mixer? mixer;
    readonly Voice voice;
    readonly int run;

    internal PlayingClip(Mixer mixer, Voice voice)
    {
        this.mixer = mixer;
        this.voice = voice;
        run = voice.Run;
    }

    public bool IsPlaying => mixer != null && mixer.IsPlaying(voice, run);

    /// <summary>Seconds from the clip's start; 0 when it has ended.</summary>
    public double Position => mixer?.SecondsOf(voice, run) ?? 0;

    public void Change(in VoiceSettings settings) => mixer?.Change(voice, run, settings);
    public void Seek(double seconds) => mixer?.Seek(voice, run, seconds);
    public void Stop() => mixer?.Stop(voice, run);
}
