using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Glow;

/// <summary>
/// A wide, living picture made of thousands of stamps from one page, each with a ruined and a healed look. The content
/// build composes it; here it is only plain arrays. Measures are those of the 720 x 1280 screen, and y grows downward.
/// </summary>
public sealed class Landscape
{
    const string Mark = "GlowLandscape2";

    public required Rect Area { get; init; }
    public required Piece[] Pieces { get; init; }

    /// <summary>
    /// In the order of drawing, which has five parts: water, the ground that lies still, what moves on it, the things from
    /// back to front, and what lies above them.
    /// </summary>
    public required Stamp[] Stamps { get; init; }

    /// <summary>All that each stamp may cover while it moves. Kept apart, because every frame reads all of them.</summary>
    public required Rect[] Reaches { get; init; }
    public required int FirstStill { get; init; }
    public required int FirstMoving { get; init; }
    public required int FirstThing { get; init; }
    public required int FirstAbove { get; init; }
    public required Corner[] Corners { get; init; }
    public required Ramp[] Conditions { get; init; }

    /// <summary>What ramps listen to. The first counts the stages that are healed; the others are switches, 0 to 1.</summary>
    public required string[] Channels { get; init; }
    public required Dictionary<string, Vector2> Anchors { get; init; }

    /// <summary>The way through it, in short steps.</summary>
    public required Vector2[] Way { get; init; }

    public static Landscape Read(byte[] file)
    {
        using var reader = new BinaryReader(new BrotliStream(new MemoryStream(file), CompressionMode.Decompress));
        if (reader.ReadString() != Mark)
            throw new InvalidDataException("It is no landscape, or one of another version: build the content again.");
        return new Landscape
        {
            Area = ReadArray<Rect>(reader)[0],
            Pieces = ReadArray<Piece>(reader),
            Stamps = ReadArray<Stamp>(reader),
            Reaches = ReadArray<Rect>(reader),
            FirstStill = reader.ReadInt32(),
            FirstMoving = reader.ReadInt32(),
            FirstThing = reader.ReadInt32(),
            FirstAbove = reader.ReadInt32(),
            Corners = ReadArray<Corner>(reader),
            Conditions = ReadArray<Ramp>(reader),
            Channels = ReadNames(reader),
            Anchors = ReadNames(reader).Zip(ReadArray<Vector2>(reader)).ToDictionary(),
            Way = ReadArray<Vector2>(reader),
        };
    }

    public void Write(Stream stream)
    {
        using var writer = new BinaryWriter(new BrotliStream(stream, CompressionLevel.Optimal));
        writer.Write(Mark);
        WriteArray(writer, [Area]);
        WriteArray(writer, Pieces);
        WriteArray(writer, Stamps);
        WriteArray(writer, Reaches);
        writer.Write(FirstStill);
        writer.Write(FirstMoving);
        writer.Write(FirstThing);
        writer.Write(FirstAbove);
        WriteArray(writer, Corners);
        WriteArray(writer, Conditions);
        WriteNames(writer, Channels);
        WriteNames(writer, Anchors.Keys);
        WriteArray(writer, [.. Anchors.Values]);
        WriteArray(writer, Way);
    }

    static T[] ReadArray<T>(BinaryReader reader) where T : unmanaged
    {
        var items = new T[reader.ReadInt32()];
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(items.AsSpan()));
        return items;
    }

    static void WriteArray<T>(BinaryWriter writer, T[] items) where T : unmanaged
    {
        writer.Write(items.Length);
        writer.Write(MemoryMarshal.AsBytes(items.AsSpan()));
    }

    static string[] ReadNames(BinaryReader reader) => reader.ReadString().Split(' ', StringSplitOptions.RemoveEmptyEntries);
    static void WriteNames(BinaryWriter writer, IEnumerable<string> names) => writer.Write(string.Join(' ', names));
}
