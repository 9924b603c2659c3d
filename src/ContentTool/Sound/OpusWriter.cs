using System.Globalization;
using System.Text;
using Glow;

namespace ContentTool.Sound;

/// <summary>Packs samples into an <see cref="OpusFile"/>, to a twelfth of their size.</summary>
public static class OpusWriter
{
    const int PacketFrames = OpusFile.PacketFrames, BitsPerSecond = 128_000;

    /// <summary>A page has room for so many of the largest packets.</summary>
    const int PacketsPerPage = 40;

    /// <param name="samples">Left and right in turn.</param>
    /// <param name="isLoop">The codec then hears the end before the start, and the start after the end, as the player will.</param>
    /// <param name="ringsFrom">In seconds, see <see cref="AudioClip.RingsFrom"/>.</param>
    public static void Write(string path, float[] samples, bool isLoop, double ringsFrom) => SafeFile.Write(path, file =>
    {
        using var encoder = OpusFile.MakeEncoder();
        encoder.Bitrate = BitsPerSecond;
        encoder.Complexity = 10;
        encoder.UseVBR = true;
        encoder.SignalType = Concentus.Enums.OpusSignal.OPUS_SIGNAL_MUSIC;
        int leadIn = isLoop ? 2 * PacketFrames : 0, skipped = leadIn + encoder.Lookahead, end = skipped + samples.Length / 2;

        var ogg = new OggWriter(file);
        ogg.WritePage([Head(skipped)], 0);
        ogg.WritePage([Tags(ringsFrom)], 0);
        var page = new List<byte[]>();
        float[] block = new float[2 * PacketFrames];
        byte[] packet = new byte[OpusFile.MostPacketBytes];
        for (int frame = 0; frame < end;)
        {
            for (int i = 0; i < block.Length; i++) block[i] = SampleAt(2 * (frame - leadIn) + i);
            page.Add(packet[..encoder.Encode(block, PacketFrames, packet, packet.Length)]);
            frame += PacketFrames;
            if (page.Count < PacketsPerPage && frame < end) continue;
            ogg.WritePage(page, Math.Min(frame, end), isLast: frame >= end);
            page.Clear();
        }

        float SampleAt(int i) =>
            isLoop ? samples[(i % samples.Length + samples.Length) % samples.Length] : i >= 0 && i < samples.Length ? samples[i] : 0;
    });

    static byte[] Tags(double ringsFrom)
    {
        byte[] remark = [.. OpusFile.RingsFromTag, .. Encoding.ASCII.GetBytes(ringsFrom.ToString("0.000", CultureInfo.InvariantCulture))];
        using var tags = new MemoryStream();
        using var writer = new BinaryWriter(tags);
        writer.Write("OpusTags"u8);
        writer.Write(0);                                               // no maker
        writer.Write(1);                                               // one remark
        writer.Write(remark.Length);
        writer.Write(remark);
        return tags.ToArray();
    }

    static byte[] Head(int skipped)
    {
        using var head = new MemoryStream();
        using var writer = new BinaryWriter(head);
        writer.Write("OpusHead"u8);
        writer.Write([1, 2]);                                          // version, channels
        writer.Write((ushort)skipped);
        writer.Write(SoundBuilder.SampleRate);
        writer.Write(new byte[3]);                                     // no gain, no map of channels
        return head.ToArray();
    }
}
