/*
 * Runs samples through a state-variable filter that keeps its state in two fields, so each channel
 * needs an instance of its own, tuned before the first Next.
 */
namespace ContentTool.Sound;

/// <summary>A filter of 12 dB an octave whose cutoff may move while it runs.</summary>
struct Filter(FilterKind kind)
{
    float g, k, low, band;

    public void Tune(float hertz, float resonance)
    {
        // The clamp keeps the tangent away from half the sample rate, where it would grow without
        // bound.
        g = MathF.Tan(MathF.PI * Math.Clamp(hertz, 20, SoundBuilder.SampleRate * 0.45f) / SoundBuilder.SampleRate);
        k = 1 / Math.Max(resonance, 0.1f);
    }

    public float Next(float input)
    {
        if (kind == FilterKind.None) return input;
        float high = (input - (g + k) * band - low) / (1 + g * (g + k));
        float middle = g * high + band;
        float bottom = g * middle + low;
        band = g * high + middle;
        low = g * middle + bottom;
        return kind switch { FilterKind.Lowpass => bottom, FilterKind.Bandpass => middle * k, _ => high };
    }
}
