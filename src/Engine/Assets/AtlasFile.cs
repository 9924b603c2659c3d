using System.Numerics;
using SkiaSharp;

namespace Glow;

/// <summary>
/// An atlas as the content build writes it: a small index, which any thread can read without a graphics device,
/// and its pages, which are loaded when somebody asks for their pixels.
/// </summary>
public sealed class AtlasFile
{
    const string Mark = "GlowAtlas4";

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
            pages[i] = new AtlasPage(Path.Combine(folder, reader.ReadString()), reader.ReadInt32(), reader.ReadInt32(), reader.ReadBoolean());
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
            writer.Write(page.IsQuick);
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

    static Vector4 ReadSides(BinaryReader reader) =>
        new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());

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
    internal bool IsFine => Area.Width + 1 >= 2 * ShownWidth;

    /// <summary>Without the empty margins that were trimmed off.</summary>
    internal float ShownWidth => Size.X - Inset.X - Inset.Z;
}
