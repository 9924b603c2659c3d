namespace Glow;

/// <summary>Turns everything down for a moment when many clips add up to more than the device can take.</summary>
sealed class Limiter
{
    const float Ceiling = 0.9f;
    const float Attack = 0.04f, Release = 0.0001f;

    float gain = 1;

    public void Apply(Span<float> samples)
    {
        for (int i = 0; i < samples.Length; i += 2)
        {
            float peak = Math.Max(Math.Abs(samples[i]), Math.Abs(samples[i + 1]));
            float wanted = peak > Ceiling ? Ceiling / peak : 1;
            gain += (wanted - gain) * (wanted < gain ? Attack : Release);
            samples[i] = Round(samples[i] * gain);
            samples[i + 1] = Round(samples[i + 1] * gain);
        }
    }

    // What comes too fast for the gain gets a round top below 1.
    static float Round(float sample)
    {
        float over = Math.Abs(sample) - Ceiling;
        return over <= 0 ? sample : MathF.CopySign(Ceiling + (1 - Ceiling) * over / (over + 1 - Ceiling), sample);
    }
}
