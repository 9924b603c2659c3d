namespace Glow;

/// <summary>Turns everything down for a moment when many clips add up to more than the ear likes, or than the device can take.</summary>
sealed class Limiter
{
    const float Ceiling = 0.9f;
    const float Attack = 0.04f, Release = 0.0001f;

    /// <summary>
    /// Above this power, of both sides together, twice as many decibels come in as go out. One clip over the music stays below it.
    /// </summary>
    const float LoudPower = 0.045f;

    /// <summary>The power is measured over 20 ms while it rises, so that a blow keeps its edge, and over 200 ms while it falls.</summary>
    const float PowerRise = 1 / (0.02f * Mixer.SampleRate), PowerFall = 1 / (0.2f * Mixer.SampleRate);

    float power, gain = 1;

    public void Apply(Span<float> samples)
    {
        for (int i = 0; i < samples.Length; i += 2)
        {
            float now = samples[i] * samples[i] + samples[i + 1] * samples[i + 1];
            power += (now - power) * (now > power ? PowerRise : PowerFall);
            float calm = power > LoudPower ? MathF.Sqrt(MathF.Sqrt(LoudPower / power)) : 1;
            float left = samples[i] * calm, right = samples[i + 1] * calm;

            float peak = Math.Max(Math.Abs(left), Math.Abs(right));
            float wanted = peak > Ceiling ? Ceiling / peak : 1;
            gain += (wanted - gain) * (wanted < gain ? Attack : Release);
            samples[i] = Round(left * gain);
            samples[i + 1] = Round(right * gain);
        }
    }

    // What comes too fast for the gain gets a round top below 1.
    static float Round(float sample)
    {
        float over = Math.Abs(sample) - Ceiling;
        return over <= 0 ? sample : MathF.CopySign(Ceiling + (1 - Ceiling) * over / (over + 1 - Ceiling), sample);
    }
}
