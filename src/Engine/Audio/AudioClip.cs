using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Glow;

/// <summary>A sound that can be played: short ones lie in memory, music is read from its file while it plays.</summary>
public sealed class AudioClip
{
    const double LongestInMemory = 10;

    /// <summary>Left and right in turn, or one sample a frame; none for music.</summary>
    readonly short[]? samples;

    AudioClip(string name, int frames, int channels, int sampleRate, short[]? samples)
    {
        (Name, Frames, Channels, SampleRate, this.samples) = (name, frames, channels, sampleRate, samples);
    }

    public string Name { get; }

    /// <summary>In seconds.</summary>
    public float Length => (float)Frames / SampleRate;

    public int Frames { get; }
    public int Channels { get; }
    public int SampleRate { get; }

    internal string? File { get; private init; }

    /// <summary>Where the samples begin in the file, in bytes.</summary>
    internal long FileStart { get; private init; }
    internal bool IsStreamed => samples == null;

    internal long FrameAt(double seconds) => (long)Math.Clamp(seconds * SampleRate, 0, Math.Max(0, Frames - 1));

    public override string ToString() => Name;

    public static AudioClip FromSamples(string name, short[] samples, int channels = 2, int sampleRate = Mixer.SampleRate) =>
        new(name, samples.Length / channels, channels, sampleRate, samples);

    /// <summary>Opens a WAV file with 16 bits a sample.</summary>
    public static AudioClip Load(string path)
    {
        using var file = System.IO.File.OpenRead(path);
        Span<byte> head = stackalloc byte[16];
        file.ReadExactly(head[..12]);
        if (!head[..4].SequenceEqual("RIFF"u8) || !head[8..12].SequenceEqual("WAVE"u8)) throw Unreadable(path);
        int channels = 0, rate = 0;
        while (true)
        {
            if (file.ReadAtLeast(head[..8], 8, throwOnEndOfStream: false) < 8) throw Unreadable(path);
            uint size = BinaryPrimitives.ReadUInt32LittleEndian(head[4..]);
            if (head[..4].SequenceEqual("data"u8))
            {
                if (channels == 0) throw Unreadable(path);
                size = (uint)Math.Min(size, file.Length - file.Position);
                if (size < 2 * channels) throw Unreadable(path);
                return Read(file, (int)(size / 2 / channels), channels, rate);
            }
            long next = file.Position + size + size % 2;
            if (head[..4].SequenceEqual("fmt "u8))
            {
                file.ReadExactly(head);
                channels = BinaryPrimitives.ReadInt16LittleEndian(head[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(head[4..]);
                bool isPlain = BinaryPrimitives.ReadInt16LittleEndian(head) == 1 && BinaryPrimitives.ReadInt16LittleEndian(head[14..]) == 16;
                if (!isPlain || channels is not (1 or 2) || rate is < 8000 or > 192000) throw Unreadable(path);
            }
            file.Position = next;
        }
    }

    static AudioClip Read(FileStream file, int frames, int channels, int rate)
    {
        string name = Path.GetFileNameWithoutExtension(file.Name);
        if (frames > LongestInMemory * rate) return new(name, frames, channels, rate, null) { File = file.Name, FileStart = file.Position };
        short[] samples = new short[frames * channels];
        file.ReadExactly(MemoryMarshal.AsBytes(samples.AsSpan()));
        return new(name, frames, channels, rate, samples);
    }

    static InvalidDataException Unreadable(string path) => new($"{path} is no WAV file with 16 bits a sample, one or two channels.");

    /// <summary>Copies frames as left and right in turn. Beyond the ends stands silence, or the clip again.</summary>
    internal void Read(Span<float> stereo, long from, bool loops)
    {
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
