using System.Buffers.Binary;

namespace Glow;

/// <summary>The packets of an Ogg file (RFC 3533) with one stream, in their order.</summary>
sealed class OggReader(string path) : IDisposable
{
    const int HeadBytes = 27, FullSegment = 255;

    readonly FileStream file = File.OpenRead(path);
    readonly byte[] segments = new byte[byte.MaxValue];
    int segmentCount, nextSegment;
    long granule;

    /// <summary>The part of the room that the next packet fills; empty at the file's end.</summary>
    public Span<byte> ReadPacket(Span<byte> room)
    {
        int length = 0, size;
        do
        {
            while (nextSegment == segmentCount)
                if (!ReadPageHead()) return [];
            size = segments[nextSegment++];
            if (length + size > room.Length) throw new InvalidDataException($"{path} has a packet of more than {room.Length} bytes.");
            file.ReadExactly(room.Slice(length, size));
            length += size;
        }
        while (size == FullSegment);
        return room[..length];
    }

    /// <summary>Passes over the rest of the file, and answers the position in time that its last page names.</summary>
    public long SkipToEnd()
    {
        do
        {
            int rest = 0;
            while (nextSegment < segmentCount) rest += segments[nextSegment++];
            file.Position += rest;
        }
        while (ReadPageHead());
        return granule;
    }

    public void Rewind()
    {
        file.Position = 0;
        segmentCount = 0;
        nextSegment = 0;
    }

    public void Dispose() => file.Dispose();

    bool ReadPageHead()
    {
        Span<byte> head = stackalloc byte[HeadBytes];
        if (file.ReadAtLeast(head, HeadBytes, throwOnEndOfStream: false) < HeadBytes) return false;
        if (!head.StartsWith("OggS"u8)) throw new InvalidDataException($"{path} is no Ogg file, or a damaged one.");
        granule = BinaryPrimitives.ReadInt64LittleEndian(head[6..]);
        segmentCount = head[^1];
        nextSegment = 0;
        file.ReadExactly(segments, 0, segmentCount);
        return true;
    }
}
