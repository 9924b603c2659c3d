using System.Buffers.Binary;
using Concentus;

namespace Glow;

/// <summary>A clip as the content build writes it: Ogg Opus (RFC 7845) in stereo, in packets of one length.</summary>
/// <param name="LeadIn">Frames before the first that is heard: what goes before it in a loop, else silence.</param>
public sealed record OpusFile(string Path, int LeadIn, int Frames)
{
    public const int PacketFrames = Mixer.SampleRate / 50, MostPacketBytes = 1275;

    // Left alone, the codec looks for a library of the system first, and sounds would depend on the machine.
    static OpusFile() => OpusCodecFactory.AttemptToUseNativeLibrary = false;

    /// <summary>Reads only how long it is.</summary>
    public static OpusFile Open(string path)
    {
        using var ogg = new OggReader(path);
        var head = ogg.ReadPacket(stackalloc byte[MostPacketBytes]);
        if (head.Length < 19 || !head.StartsWith("OpusHead"u8) || head[9] != 2)
            throw new InvalidDataException($"{path} is no Opus file in stereo.");
        int leadIn = BinaryPrimitives.ReadUInt16LittleEndian(head[10..]);
        long frames = ogg.SkipToEnd() - leadIn;
        return frames is > 0 and < int.MaxValue / 2
            ? new(path, leadIn, (int)frames)
            : throw new InvalidDataException($"{path} holds no sound.");
    }

    public static IOpusEncoder MakeEncoder() =>
        OpusCodecFactory.CreateEncoder(Mixer.SampleRate, 2, Concentus.Enums.OpusApplication.OPUS_APPLICATION_AUDIO);

    internal static IOpusDecoder MakeDecoder() => OpusCodecFactory.CreateDecoder(Mixer.SampleRate, 2);
}
