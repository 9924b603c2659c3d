using System.Buffers.Binary;

namespace Glow;

/// <summary>
/// The pages of a SQLite file, with what its write-ahead log holds. SQLite itself locks a file and writes beside it even to read it;
/// this needs neither a free byte on the disk nor any right but to read.
/// </summary>
static class DatabaseImage
{
    const int LogHeader = 32, FrameHeader = 24, SumAt = 16;

    /// <summary>Empty without a file.</summary>
    /// <exception cref="IOException"/><exception cref="UnauthorizedAccessException"/>
    public static byte[] Read(string path)
    {
        byte[] pages = ReadFile(path);
        ReplayLog(ReadFile(path + "-wal"), ref pages);
        // The two bytes that tell SQLite to look for a log.
        if (pages.Length > 20) pages[18] = pages[19] = 1;
        return pages;
    }

    static byte[] ReadFile(string path)
    {
        if (!File.Exists(path)) return [];
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        byte[] bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>
    /// The log is a row of frames, each a page behind its number. A frame that ends a commit tells how many pages there are then; what
    /// follows the last of them was never saved. The sums run on from frame to frame, so the first wrong one ends the log.
    /// </summary>
    static void ReplayLog(ReadOnlySpan<byte> log, ref byte[] pages)
    {
        if (log.Length < LogHeader) return;
        bool isBigEndian = (log[3] & 1) == 1;
        int pageSize = Number(log, 8), begun = LogHeader;
        var sum = Sum(log[..FrameHeader], default, isBigEndian);
        if (pageSize < 512 || sum != StoredSum(log, FrameHeader)) return;
        for (int at = LogHeader; at + FrameHeader + pageSize <= log.Length; at += FrameHeader + pageSize)
        {
            var frame = log.Slice(at, FrameHeader + pageSize);
            sum = Sum(frame[FrameHeader..], Sum(frame[..8], sum, isBigEndian), isBigEndian);
            if (sum != StoredSum(frame, SumAt)) return;
            if (Number(frame, 4) is not (> 0 and var pageCount)) continue;
            Array.Resize(ref pages, pageCount * pageSize);
            for (; begun <= at; begun += FrameHeader + pageSize)
                if (Number(log, begun) is var page && page <= pageCount)
                    log.Slice(begun + FrameHeader, pageSize).CopyTo(pages.AsSpan((page - 1) * pageSize));
        }
    }

    static int Number(ReadOnlySpan<byte> bytes, int at) => BinaryPrimitives.ReadInt32BigEndian(bytes[at..]);

    static (uint, uint) StoredSum(ReadOnlySpan<byte> bytes, int at) => ((uint)Number(bytes, at), (uint)Number(bytes, at + 4));

    static (uint, uint) Sum(ReadOnlySpan<byte> bytes, (uint First, uint Second) sum, bool isBigEndian)
    {
        for (; bytes.Length > 0; bytes = bytes[8..])
        {
            sum.First += Word(bytes) + sum.Second;
            sum.Second += Word(bytes[4..]) + sum.First;
        }
        return sum;

        uint Word(ReadOnlySpan<byte> word) =>
            isBigEndian ? BinaryPrimitives.ReadUInt32BigEndian(word) : BinaryPrimitives.ReadUInt32LittleEndian(word);
    }
}
