namespace Glow;

/// <summary>Makes the most of the device, and turns everything down for a moment when many clips add up to more than it can take.</summary>
sealed class Limiter
{
    /// <summary>Clips leave 3 dB free, so that several have room. What sounds alone is heard without that loss.</summary>
    public const float Gain = 1.41f;

    /// <summary>Below what the device can take: between two samples the wave rises up to half a decibel higher.</summary>
    const float Ceiling = 0.85f;

    /// <summary>Each side waits for so many frames, so that the gain has come down before a peak is heard.</summary>
    const int Ahead = Mixer.SampleRate / 500;
    const float Attack = 5f / Ahead, PeakFall = 1 - 0.0001f;

    /// <summary>
    /// Above this power, of both sides together, twice as many decibels come in as go out. One clip over the music stays below it.
    /// </summary>
    const float LoudPower = 0.045f;

    /// <summary>The power is measured over 20 ms while it rises, so that a blow keeps its edge, and over 200 ms while it falls.</summary>
    const float PowerRise = 1 / (0.02f * Mixer.SampleRate), PowerFall = 1 / (0.2f * Mixer.SampleRate);

    readonly float[] waiting = new float[2 * Ahead];
    int place;
    float power, peak, gain = 1;

    public void Apply(Span<float> samples)
    {
        for (int i = 0; i < samples.Length; i += 2)
        {
            float now = samples[i] * samples[i] + samples[i + 1] * samples[i + 1];
            power += (now - power) * (now > power ? PowerRise : PowerFall);
            float calm = Gain * (power > LoudPower ? MathF.Sqrt(MathF.Sqrt(LoudPower / power)) : 1);
            float left = samples[i] * calm, right = samples[i + 1] * calm;

            peak = Math.Max(peak * PeakFall, Math.Max(Math.Abs(left), Math.Abs(right)));
            gain += (Math.Min(1, Ceiling / peak) - gain) * Attack;
            samples[i] = waiting[place] * gain;
            samples[i + 1] = waiting[place + 1] * gain;
            (waiting[place], waiting[place + 1]) = (left, right);
            place = (place + 2) % waiting.Length;
        }
    }
}
