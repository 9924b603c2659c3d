namespace ContentTool.Sound;

/// <summary>Writes the pages of an Ogg file (RFC 3533) with one stream.</summary>
sealed class OggWriter(Stream file)
{
    const int FullSegment = 255, ChecksumAt = 22;
    const byte FirstPage = 2, LastPage = 4;

    int pages;

    /// <param name="granule">The position in time at the end of the last packet.</param>
    public void WritePage(IReadOnlyList<byte[]> packets, long granule, bool isLast = false)
    {
        // A packet is told as full segments and one that is not.
        byte[] segments = [.. packets.SelectMany(packet =>
            Enumerable.Repeat((byte)FullSegment, packet.Length / FullSegment).Append((byte)(packet.Length % FullSegment)))];
        using var page = new MemoryStream();
        using var writer = new BinaryWriter(page);
        writer.Write("OggS\0"u8);
        writer.Write(pages == 0 ? FirstPage : isLast ? LastPage : (byte)0);
        writer.Write(granule);
        writer.Write(1);                                               // the stream's number
        writer.Write(pages++);
        writer.Write(0);                                               // the checksum, while it is worked out
        writer.Write(checked((byte)segments.Length));
        writer.Write(segments);
        foreach (byte[] packet in packets) writer.Write(packet);
        page.Position = ChecksumAt;
        writer.Write(Checksum(page.ToArray()));
        page.WriteTo(file);
    }

    static uint Checksum(byte[] page)
    {
        const uint Polynomial = 0x04C11DB7;
        uint sum = 0;
        foreach (byte value in page)
        {
            sum ^= (uint)value << 24;
            for (int bit = 0; bit < 8; bit++) sum = (sum << 1) ^ (sum >> 31) * Polynomial;
        }
        return sum;
    }
}
