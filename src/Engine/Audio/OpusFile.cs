using System.Buffers.Binary;
using System.Buffers.Text;
using Concentus;

namespace Glow;

/// <summary>A clip as the content build writes it: Ogg Opus (RFC 7845) in stereo, in packets of one length.</summary>
/// <param name="LeadIn">Frames before the first that is heard: the codec's delay, and before a loop some packets of its end.</param>
/// <param name="RingsFrom">See <see cref="AudioClip.RingsFrom"/>; never in a file that does not tell.</param>
public sealed record OpusFile(string Path, int LeadIn, int Frames, double RingsFrom)
{
    /// <summary>The remark that tells it.</summary>
    public static ReadOnlySpan<byte> RingsFromTag => "RINGS_FROM="u8;

    public const int PacketFrames = Mixer.SampleRate / 50, MostPacketBytes = 1275;

    /// <summary>The end leads into the start. Only such a clip has whole packets before it.</summary>
    public bool IsLoop => LeadIn >= PacketFrames;

    // Left alone, the codec looks for a library of the system first, and sounds would depend on the machine.
    static OpusFile() => OpusCodecFactory.AttemptToUseNativeLibrary = false;

    /// <summary>Reads only how long it is, and from when on it rings.</summary>
    public static OpusFile Open(string path)
    {
        using var ogg = new OggReader(path);
        Span<byte> room = stackalloc byte[MostPacketBytes];
        var head = ogg.ReadPacket(room);
        if (head.Length < 19 || !head.StartsWith("OpusHead"u8) || head[9] != 2)
            throw new InvalidDataException($"{path} is no Opus file in stereo.");
        int leadIn = BinaryPrimitives.ReadUInt16LittleEndian(head[10..]);
        var tags = ogg.ReadPacket(room);
        int remark = tags.IndexOf(RingsFromTag);
        if (remark < 0 || !Utf8Parser.TryParse(tags[(remark + RingsFromTag.Length)..], out double ringsFrom, out _))
            ringsFrom = double.PositiveInfinity;
        long frames = ogg.SkipToEnd() - leadIn;
        return frames is > 0 and < int.MaxValue / 2
            ? new(path, leadIn, (int)frames, ringsFrom)
            : throw new InvalidDataException($"{path} holds no sound.");
    }

    public static IOpusEncoder MakeEncoder() =>
        OpusCodecFactory.CreateEncoder(Mixer.SampleRate, 2, Concentus.Enums.OpusApplication.OPUS_APPLICATION_AUDIO);

    internal static IOpusDecoder MakeDecoder() => OpusCodecFactory.CreateDecoder(Mixer.SampleRate, 2);
}
