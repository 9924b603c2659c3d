/*
 * Puts a 44-byte header, its sizes computed beforehand from the sample count, before the
 * interleaved samples.
 */
namespace ContentTool.Sound;

static class WaveFile
{
    /// <summary>Writes stereo samples with 16 bits each.</summary>
    public static void Write(string path, float[] samples) => SafeFile.Write(path, stream =>
    {
        using var file = new BinaryWriter(stream);
        int bytes = samples.Length * 2;
        file.Write("RIFF"u8);
        // Counts what follows this field: 4 + 24 + 8 header bytes, then the samples.
        file.Write(36 + bytes);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)2);
        file.Write(SoundBuilder.SampleRate);
        file.Write(SoundBuilder.SampleRate * 4);
        file.Write((short)4);
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(bytes);
        // Clamping keeps louder samples within a short: 1.5 becomes 32767, -1 becomes -32767.
        foreach (float sample in samples) file.Write((short)MathF.Round(Math.Clamp(sample, -1, 1) * 32767));
    });
}
