using System.Buffers;

namespace Glow;

/// <summary>
/// Keeps the next second of a long clip in memory. A worker unpacks it from the file, and the sound thread takes
/// from the ring without waiting. Frames are counted on from loop to loop.
/// </summary>
sealed class ClipStream : IThreadPoolWorkItem
{
    const int RingFrames = 1 << 16, ReadFrames = 1 << 13;

    // Only the worker takes and returns a ring, so a track that begins costs the frame nothing, and the next one uses it again.
    static readonly ArrayPool<short> rings = ArrayPool<short>.Create(2 * RingFrames, maxArraysPerBucket: 4);

    readonly AudioClip clip;
    // The sound thread asks for more too, and knows no host.
    readonly LogBook log = Log.Book;
    readonly bool loops;
    short[]? ring;

    /// <summary>The ring holds the frames from the first number up to the second. Each is written by one thread only.</summary>
    long needed, filled;
    OpusReader? reader;
    int isWorking;
    volatile bool isClosed;

    public ClipStream(AudioClip clip, long from, bool loops)
    {
        this.clip = clip;
        this.loops = loops;
        needed = from;
        filled = from;
        Request();
    }

    /// <summary>False, and nothing read, while the file is late.</summary>
    public bool TryRead(Span<float> stereo, long from)
    {
        long ready = Volatile.Read(ref filled), end = from + stereo.Length / 2;
        bool isComplete = !loops && ready >= clip.Frames;
        if (end > ready && !isComplete)
        {
            Request();
            return false;
        }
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
        if (isClosed)
        {
            reader?.Dispose();
            if (ring != null) rings.Return(ring);
            return;                                                    // and it stays at work, so that nobody asks again
        }
        ring ??= rings.Rent(RingFrames * clip.Channels);
        ReadAhead(reader ??= new OpusReader(clip.File!, log));
        Interlocked.Exchange(ref isWorking, 0);
        if (isClosed) Request();
    }

    void ReadAhead(OpusReader reader)
    {
        while (!isClosed && (loops || filled < clip.Frames))
        {
            long room = Volatile.Read(ref needed) + RingFrames - filled;
            int place = (int)(filled % RingFrames), frame = (int)(filled % clip.Frames);
            int count = (int)Math.Min(Math.Min(room, ReadFrames), Math.Min(RingFrames - place, clip.Frames - frame));
            if (count <= 0) return;
            reader.Read(ring.AsSpan(place * clip.Channels, count * clip.Channels), frame);
            Volatile.Write(ref filled, filled + count);
        }
    }
}
