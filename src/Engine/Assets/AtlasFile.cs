using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Glow;

/// <summary>
/// An atlas as the content build writes it: a small index, which any thread can read without a graphics device,
/// and its pages, which are loaded when somebody asks for their pixels.
/// </summary>
public sealed class AtlasFile
{
    const string Mark = "GlowAtlas3";

    public required string Name { get; init; }
    public required IReadOnlyList<AtlasPage> Pages { get; init; }
    public required IReadOnlyList<AtlasPicture> Pictures { get; init; }

    public static AtlasFile Read(string path)
    {
        using var reader = new BinaryReader(new MemoryStream(File.ReadAllBytes(path)));
        if (reader.ReadString() != Mark)
            throw new InvalidDataException($"{path} is no atlas, or one of another version: build the content again.");
        string name = reader.ReadString(), folder = Path.GetDirectoryName(path)!;
        var pages = new AtlasPage[reader.ReadInt32()];
        for (int i = 0; i < pages.Length; i++)
            pages[i] = new AtlasPage(Path.Combine(folder, reader.ReadString()), reader.ReadInt32(), reader.ReadInt32());
        var pictures = new AtlasPicture[reader.ReadInt32()];
        for (int i = 0; i < pictures.Length; i++)
            pictures[i] = new AtlasPicture
            {
                Name = reader.ReadString(),
                Page = reader.ReadInt32(),
                Area = SKRectI.Create(reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32()),
                Size = ReadVector(reader),
                Pivot = ReadVector(reader),
                Border = ReadSides(reader),
                Inset = ReadSides(reader),
                PixelsPerUnit = reader.ReadSingle(),
            };
        return new AtlasFile { Name = name, Pages = pages, Pictures = pictures };
    }

    public void Write(Stream stream)
    {
        using var writer = new BinaryWriter(stream);
        writer.Write(Mark);
        writer.Write(Name);
        writer.Write(Pages.Count);
        foreach (var page in Pages)
        {
            writer.Write(Path.GetFileName(page.Path));
            writer.Write(page.Width);
            writer.Write(page.Height);
        }
        writer.Write(Pictures.Count);
        foreach (var picture in Pictures)
        {
            writer.Write(picture.Name);
            writer.Write(picture.Page);
            writer.Write(picture.Area.Left);
            writer.Write(picture.Area.Top);
            writer.Write(picture.Area.Width);
            writer.Write(picture.Area.Height);
            WriteVector(writer, picture.Size);
            WriteVector(writer, picture.Pivot);
            WriteSides(writer, picture.Border);
            WriteSides(writer, picture.Inset);
            writer.Write(picture.PixelsPerUnit);
        }
    }

    static Vector2 ReadVector(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle());

    static Vector4 ReadSides(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());

    static void WriteSides(BinaryWriter writer, Vector4 value)
    {
        writer.Write(value.X);
        writer.Write(value.Y);
        writer.Write(value.Z);
        writer.Write(value.W);
    }

    static void WriteVector(BinaryWriter writer, Vector2 value)
    {
        writer.Write(value.X);
        writer.Write(value.Y);
    }
}

/// <summary>One picture of an atlas. Several names may share one area.</summary>
public sealed class AtlasPicture
{
    public required string Name { get; init; }
    public required int Page { get; init; }
    /// <summary>Where it stands on its page, in pixels from the top left.</summary>
    public required SKRectI Area { get; init; }
    /// <summary>Its natural size on the 720 x 1280 screen; the area has more pixels than that.</summary>
    public required Vector2 Size { get; init; }
    /// <summary>The point that its place means: 0,0 is the bottom left, 1,1 the top right.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f);
    /// <summary>What keeps its size when the picture is stretched: left, bottom, right, top, measured like the size.</summary>
    public Vector4 Border { get; init; }
    /// <summary>
    /// The empty border that the area leaves out: left, bottom, right, top, measured like the size. Only sprites of
    /// atlases with trim="true" have one, and those are never stretched by their borders.
    /// </summary>
    public Vector4 Inset { get; init; }
    /// <summary>Pixels of the area for one unit of the world.</summary>
    public required float PixelsPerUnit { get; init; }

    /// <summary>Two pixels or more for each unit of the screen.</summary>
    internal bool IsFine => Area.Width + 1 >= 2 * (Size.X - Inset.X - Inset.Z);
}

/// <summary>
/// A page of an atlas: premultiplied pixels as they go to the graphics device, in bands that are packed by zlib at its
/// fastest level. Each core unpacks some gigabytes a second; PNG would take twenty times as long.
/// </summary>
public sealed class AtlasPage(string path, int width, int height)
{
    const int RowsInBand = 128;

    public string Path => path;
    public int Width => width;
    public int Height => height;

    SKImageInfo Info => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);

    /// <summary>Reads the pixels; works on any thread. Dispose the picture once it is on the graphics device.</summary>
    public unsafe SKImage Load()
    {
        byte[] file = File.ReadAllBytes(path);
        int[] bandEnds = MemoryMarshal.Cast<byte, int>(file.AsSpan(0, BandCount(height) * sizeof(int))).ToArray();
        using var pixels = SKData.Create(Info.BytesSize64);
        nint target = pixels.Data;
        Parallel.For(0, bandEnds.Length, band =>
        {
            int start = band == 0 ? bandEnds.Length * sizeof(int) : bandEnds[band - 1], top = band * RowsInBand;
            using var stream = new ZLibStream(new MemoryStream(file, start, bandEnds[band] - start), CompressionMode.Decompress);
            stream.ReadExactly(new Span<byte>((byte*)target + (long)top * Info.RowBytes, Math.Min(RowsInBand, height - top) * Info.RowBytes));
        });
        return SKImage.FromPixels(Info, pixels, Info.RowBytes);
    }

    public static void Write(Stream stream, SKBitmap pixels)
    {
        var bands = new MemoryStream[BandCount(pixels.Height)];
        Parallel.For(0, bands.Length, band =>
        {
            int top = band * RowsInBand;
            using var packed = new ZLibStream(bands[band] = new MemoryStream(), CompressionLevel.Fastest, leaveOpen: true);
            packed.Write(pixels.GetPixelSpan().Slice(top * pixels.RowBytes, Math.Min(RowsInBand, pixels.Height - top) * pixels.RowBytes));
        });
        using var writer = new BinaryWriter(stream);
        int end = bands.Length * sizeof(int);
        foreach (var band in bands) writer.Write(end += (int)band.Length);
        foreach (var band in bands) writer.Write(band.GetBuffer(), 0, (int)band.Length);
    }

    static int BandCount(int height) => (height + RowsInBand - 1) / RowsInBand;
}
