using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Glow;

/// <summary>
/// Keeps the next second of a long clip in memory. A worker reads ahead from the file, and the sound thread takes
/// from the ring without waiting. Frames are counted on from loop to loop.
/// </summary>
sealed class ClipStream : IThreadPoolWorkItem
{
    const int RingFrames = 1 << 16, ReadFrames = 1 << 13;

    readonly AudioClip clip;
    readonly SafeFileHandle file;
    readonly short[] ring;
    readonly bool loops;

    /// <summary>The ring holds the frames from the first number up to the second. Each is written by one thread only.</summary>
    long needed, filled;
    int isWorking;
    volatile bool isClosed;

    public ClipStream(AudioClip clip, long from, bool loops)
    {
        (this.clip, this.loops, needed, filled) = (clip, loops, from, from);
        ring = new short[RingFrames * clip.Channels];
        file = File.OpenHandle(clip.File!);
        // The first bit at once, so that the sound starts without a gap.
        ReadAhead(ReadFrames);
        Request();
    }

    /// <summary>False, and nothing read, while the file is late.</summary>
    public bool TryRead(Span<float> stereo, long from)
    {
        long ready = Volatile.Read(ref filled), end = from + stereo.Length / 2;
        bool isComplete = !loops && ready >= clip.Frames;
        if (end > ready && !isComplete) return false;
        for (int i = 0; i < stereo.Length;)
        {
            long frame = from + i / 2;
            if (frame < needed || frame >= ready)
            {
                stereo[i++] = 0;
                stereo[i++] = 0;
                continue;
            }
            int place = (int)(frame % RingFrames);
            int frames = (int)Math.Min(Math.Min(stereo.Length / 2 - i / 2, RingFrames - place), ready - frame);
            AudioClip.Widen(ring.AsSpan(place * clip.Channels, frames * clip.Channels), stereo.Slice(i, frames * 2), clip.Channels);
            i += frames * 2;
        }
        if (from > needed) Volatile.Write(ref needed, from);
        if (!isComplete && ready - from < RingFrames / 2) Request();
        return true;
    }

    public void Close()
    {
        isClosed = true;
        Request();
    }

    void Request()
    {
        if (Interlocked.Exchange(ref isWorking, 1) == 0) ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
    }

    void IThreadPoolWorkItem.Execute()
    {
        if (!isClosed) ReadAhead(RingFrames);
        Volatile.Write(ref isWorking, 0);
        if (isClosed) file.Dispose();
    }

    void ReadAhead(int frames)
    {
        while (frames > 0 && (loops || filled < clip.Frames))
        {
            long room = Volatile.Read(ref needed) + RingFrames - filled;
            int place = (int)(filled % RingFrames), frame = (int)(filled % clip.Frames);
            int count = (int)Math.Min(Math.Min(room, ReadFrames), Math.Min(RingFrames - place, clip.Frames - frame));
            if (count <= 0) return;
            Read(MemoryMarshal.AsBytes(ring.AsSpan(place * clip.Channels, count * clip.Channels)), clip.FileStart + 2L * frame * clip.Channels);
            Volatile.Write(ref filled, filled + count);
            frames -= count;
        }
    }

    // What can't be read is silence: the game plays on.
    void Read(Span<byte> bytes, long from)
    {
        try
        {
            while (bytes.Length > 0 && RandomAccess.Read(file, bytes, from) is > 0 and var count)
            {
                bytes = bytes[count..];
                from += count;
            }
        }
        catch (Exception error) when (error is IOException or ObjectDisposedException) { }
        bytes.Clear();
    }
}
