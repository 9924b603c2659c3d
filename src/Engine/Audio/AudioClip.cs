namespace Glow;

/// <summary>
/// A sound that can be played. A short one is unpacked by a worker when it is first played, and stays in memory;
/// music is read from its file while it plays.
/// </summary>
public sealed class AudioClip
{
    const double LongestInMemory = 10;

    /// <summary>Left and right in turn, or one sample a frame; empty for music, and until it is wanted.</summary>
    short[] samples = [];

    /// <summary>
    /// So many frames stand in <see cref="samples"/>. The sound thread takes the first while the worker unpacks the rest.
    /// </summary>
    volatile int readyFrames;
    bool isWanted;

    AudioClip(string name, int frames, int channels, int sampleRate)
    {
        Name = name;
        Frames = frames;
        Channels = channels;
        SampleRate = sampleRate;
    }

    public string Name { get; }

    /// <summary>In seconds.</summary>
    public float Length => (float)Frames / SampleRate;

    /// <summary>The second at which the last bar is over. What follows only rings on: the next track can begin.</summary>
    public double RingsFrom => File?.RingsFrom ?? Length;

    public int Frames { get; }
    public int Channels { get; }
    public int SampleRate { get; }

    internal OpusFile? File { get; private init; }
    internal bool IsStreamed => File != null && Length > LongestInMemory;

    internal long FrameAt(double seconds) => (long)Math.Clamp(seconds * SampleRate, 0, Math.Max(0, Frames - 1));

    public override string ToString() => Name;

    public static AudioClip FromSamples(string name, short[] samples, int channels = 2, int sampleRate = Mixer.SampleRate) =>
        new(name, samples.Length / channels, channels, sampleRate) { samples = samples, readyFrames = samples.Length / channels };

    /// <summary>Opens a file of the content build.</summary>
    public static AudioClip Load(string path)
    {
        var file = OpusFile.Open(path);
        return new(Path.GetFileNameWithoutExtension(path), file.Frames, channels: 2, Mixer.SampleRate) { File = file };
    }

    /// <summary>Before a short clip is played.</summary>
    internal void Fetch()
    {
        if (isWanted || File == null) return;
        isWanted = true;
        Task.Run(Unpack);
    }

    void Unpack()
    {
        using var reader = new OpusReader(File!, Log.Book);
        samples = new short[2 * Frames];
        while (readyFrames < Frames)
        {
            int count = Math.Min(OpusFile.PacketFrames, Frames - readyFrames);
            reader.Read(samples.AsSpan(2 * readyFrames, 2 * count), readyFrames);
            readyFrames += count;
        }
    }

    /// <summary>
    /// Copies frames as left and right in turn. Beyond the ends stands silence, or the clip again.
    /// False, and nothing read, while they are not unpacked yet.
    /// </summary>
    internal bool TryRead(Span<float> stereo, long from, bool loops)
    {
        if (readyFrames < Math.Min(Frames, from + stereo.Length / 2)) return false;
        for (int i = 0; i < stereo.Length;)
        {
            long frame = from + i / 2;
            if (loops) frame = (frame % Frames + Frames) % Frames;
            if (frame < 0 || frame >= Frames)
            {
                stereo[i++] = 0;
                stereo[i++] = 0;
                continue;
            }
            int end = (int)Math.Min(stereo.Length, i + 2L * (Frames - frame));
            Widen(samples.AsSpan((int)frame * Channels, (end - i) / 2 * Channels), stereo[i..end], Channels);
            i = end;
        }
        return true;
    }

    internal static void Widen(ReadOnlySpan<short> from, Span<float> stereo, int channels)
    {
        const float Scale = 1 / 32768f;
        if (channels == 2)
        {
            for (int i = 0; i < stereo.Length; i++) stereo[i] = from[i] * Scale;
            return;
        }
        for (int i = 0; i < from.Length; i++) stereo[2 * i] = stereo[2 * i + 1] = from[i] * Scale;
    }
}
