using System.IO.Compression;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Glow;

/// <summary>
/// A page of an atlas: premultiplied pixels as they go to the graphics device, in bands that each core unpacks for itself.
/// PNG would take ten times as long.
/// </summary>
/// <param name="isQuick">Packed by zlib: it takes a sixth more room than by Brotli, and a quarter of the time at the start.</param>
public sealed class AtlasPage(string path, int width, int height, bool isQuick = false)
{
    const int RowsInBand = 128;
    // Higher levels save another tenth, and pack for minutes.
    const int PackingLevel = 9, PackingWindow = 22;

    public string Path => path;
    public int Width => width;
    public int Height => height;
    public bool IsQuick => isQuick;

    SKImageInfo Info => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);

    /// <summary>Reads the pixels; works on any thread. Dispose the picture once it is on the graphics device.</summary>
    /// <param name="halved">At half the width and height, which must be even. The whole page is then never in memory.</param>
    public unsafe SKImage Load(bool halved = false)
    {
        int[] bandEnds = new int[BandCount(height)];
        using (var head = File.OpenRead(path)) head.ReadExactly(MemoryMarshal.AsBytes(bandEnds.AsSpan()));
        int divisor = halved ? 2 : 1;
        var info = Info.WithSize(width / divisor, height / divisor);
        using var pixels = SKData.Create(info.BytesSize64);
        nint first = pixels.Data;
        Parallel.For(0, bandEnds.Length, band =>
        {
            int start = band == 0 ? bandEnds.Length * sizeof(int) : bandEnds[band - 1], top = band * RowsInBand;
            // Straight from the file: megabytes of packed bytes would lie in the heap until its next great collection.
            using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read, bufferSize: 0) { Position = start };
            using Stream stream = isQuick
                ? new ZLibStream(file, CompressionMode.Decompress)
                : new BrotliStream(file, CompressionMode.Decompress);
            var rows = new Span<byte>((byte*)first + (long)top / divisor * info.RowBytes,
                Math.Min(RowsInBand, height - top) / divisor * info.RowBytes);
            if (halved) ReadHalved(stream, MemoryMarshal.Cast<byte, uint>(rows));
            else stream.ReadExactly(rows);
        });
        return SKImage.FromPixels(info, pixels, info.RowBytes);
    }

    public void Write(Stream stream, SKBitmap pixels)
    {
        byte[][] bands = new byte[BandCount(height)][];
        Parallel.For(0, bands.Length, band =>
        {
            int top = band * RowsInBand, rows = Math.Min(RowsInBand, height - top);
            var plain = pixels.GetPixelSpan().Slice(top * pixels.RowBytes, rows * pixels.RowBytes);
            bands[band] = isQuick ? PackQuick(plain) : Pack(plain);
        });
        using var writer = new BinaryWriter(stream);
        int end = bands.Length * sizeof(int);
        foreach (byte[] band in bands) writer.Write(end += band.Length);
        foreach (byte[] band in bands) writer.Write(band);
    }

    static byte[] Pack(ReadOnlySpan<byte> plain)
    {
        byte[] packed = new byte[BrotliEncoder.GetMaxCompressedLength(plain.Length)];
        BrotliEncoder.TryCompress(plain, packed, out int length, PackingLevel, PackingWindow);
        return packed[..length];
    }

    static byte[] PackQuick(ReadOnlySpan<byte> plain)
    {
        var packed = new MemoryStream();
        using (var stream = new ZLibStream(packed, CompressionLevel.SmallestSize)) stream.Write(plain);
        return packed.ToArray();
    }

    void ReadHalved(Stream stream, Span<uint> target)
    {
        Span<uint> pair = stackalloc uint[2 * width];
        for (int start = 0; start < target.Length; start += width / 2)
        {
            stream.ReadExactly(MemoryMarshal.AsBytes(pair));
            Halving.Rows(pair[..width], pair[width..], target.Slice(start, width / 2));
        }
    }

    static int BandCount(int height) => (height + RowsInBand - 1) / RowsInBand;
}
