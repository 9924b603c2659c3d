/*
 * Renders a note by adding up the layers of its instrument in one interleaved stereo buffer.
 * Render sizes the buffer by the longest layer, lets AddLayer mix in each one, and dulls the sum
 * if the touch is below 1. AddLayer runs an oscillator, noise or plucked string through a filter
 * and an envelope, with Hertz giving the pitch over time. Nothing random enters from outside:
 * noise is seeded by layer and pitch, so equal notes give equal samples.
 */
namespace ContentTool.Sound;

/// <summary>Turns one note of an instrument into stereo samples.</summary>
static class NoteRenderer
{
    const int Rate = SoundBuilder.SampleRate;

    /// <summary>Samples for which pitch and filter stand still; short enough to be heard as one movement.</summary>
    const int ControlStep = 8;
    const int TableSize = 4096;

    /// <summary>A full touch wakes overtones up to here, half a touch up to half of it.</summary>
    const float HertzOfFullTouch = 15000;
    /// <summary>
    /// One entry more than TableSize, so that Sine can read the neighbour of the last step without
    /// wrapping.
    /// </summary>
    static readonly float[] sineTable = [.. Enumerable.Range(0, TableSize + 1).Select(i => (float)Math.Sin(Math.Tau * i / TableSize))];

    public static float[] Render(in Note note)
    {
        int frames = note.Instrument.Layers.Select(LengthOf(note)).DefaultIfEmpty(0).Max();
        float[] samples = new float[frames * 2];
        uint seed = 1;
        // Each layer gets its own seed, or two noise layers of one note would be identical.
        foreach (var layer in note.Instrument.Layers) AddLayer(samples, note, layer, seed++);
        if (note.Touch < 1) Soften(samples, note.Touch);
        return samples;
    }

    static void Soften(float[] samples, float touch)
    {
        Filter left = new(FilterKind.Lowpass), right = new(FilterKind.Lowpass);
        left.Tune(HertzOfFullTouch * touch, 0.6f);
        right.Tune(HertzOfFullTouch * touch, 0.6f);
        for (int i = 0; i < samples.Length; i += 2)
        {
            samples[i] = left.Next(samples[i]);
            samples[i + 1] = right.Next(samples[i + 1]);
        }
    }

    /// <summary>
    /// A sustained layer lasts for the note plus its release, whatever its decay. Without sustain,
    /// attack and decay set the length, and a release can only shorten it: 0.01 + 0.3 s with a
    /// release of 0.1 s on a 0.2 s note gives 0.3 s.
    /// </summary>
    static Func<Layer, int> LengthOf(Note note) => layer =>
    {
        float sound = layer.Attack + layer.Decay;
        if (layer.Sustain > 0) sound = note.Length + (layer.Release ?? Layer.UsualRelease);
        else if (layer.Release is { } release) sound = Math.Min(sound, note.Length + release);
        return (int)((layer.Wait + sound) * Rate) + 1;
    };

    // The factor for each sample that fades by 60 dB in that time.
    static float Fade(float seconds) => MathF.Exp(-6.9078f / (Math.Max(seconds, 0.001f) * Rate));

    static float Sine(double phase)
    {
        double place = (phase - Math.Floor(phase)) * TableSize;
        int i = (int)place;
        return sineTable[i] + (sineTable[i + 1] - sineTable[i]) * (float)(place - i);
    }

    // Rounds the corner of a saw or pulse wave, which would ring with false tones.
    static float Corner(double phase, double increment)
    {
        // At phase 0 this gives -1 and cancels the saw's 1; just before phase 1 it gives nearly 1
        // against -1. The jump thus passes through 0 within one sample on either side, and
        // elsewhere the wave is untouched.
        if (phase < increment)
        {
            double t = phase / increment;
            return (float)(t + t - t * t - 1);
        }
        if (phase > 1 - increment)
        {
            double t = (phase - 1) / increment;
            return (float)(t * t + t + t + 1);
        }
        return 0;
    }

    // Falling, so that it begins like a sine and the two add up.
    static float Saw(double phase, double increment) => (float)(1 - 2 * phase) + Corner(phase, increment);

    static void AddLayer(float[] samples, in Note note, Layer layer, uint seed)
    {
        // The count leaves out the wait, so first + count stays within the length for which Render
        // made room.
        int first = (int)(layer.Wait * Rate), count = LengthOf(note)(layer) - first;
        // The floor avoids a division by zero in the rise and a click at the start.
        float attack = Math.Max(layer.Attack, 0.0005f);
        float fade = Fade(layer.Decay), releaseFade = Fade(layer.Release ?? Layer.UsualRelease), indexFade = Fade(layer.IndexDecay);
        bool isReleased = layer.Sustain > 0 || layer.Release != null;
        // Counted from the layer's own start, hence without the wait. The last 10 ms, or the whole
        // layer if it is shorter, are faded to zero.
        int released = (int)((note.Length - layer.Wait) * Rate), last = Math.Min(count, Rate / 100);

        // Panning at equal power: in the middle both sides get 0.7071 * 1.4142 = 1, and at -1 the
        // left gets 1.4142 and the right 0.
        float left = layer.Volume * MathF.Cos((layer.Pan + 1) * MathF.PI / 4) * 1.4142f;
        float right = layer.Volume * MathF.Sin((layer.Pan + 1) * MathF.PI / 4) * 1.4142f;
        // A softer touch also means less modulation: a touch of 0.25 halves the index.
        float decayed = 1, release = 1, index = layer.Index * MathF.Sqrt(note.Touch);
        double phase = 0, modulator = 0, increment = 0;
        float volume = 1;
        var filter = new Filter(layer.Filter);
        var noise = new Noise(seed * 7919 + (uint)(note.Pitch * 100));
        // Noise is a struct, so the string draws from a copy of its own.
        var pluck = layer.Wave == Wave.Pluck ? new PluckedString(Hertz(note, layer, 0), layer.Decay, layer.CutoffRatio, noise) : null;

        for (int i = 0; i < count; i++)
        {
            if (i % ControlStep == 0)
            {
                float time = (float)i / Rate;
                // Kept below half the sample rate, which also holds the increment under 0.5, so
                // that one subtraction is enough to wrap the phase.
                float hertz = Math.Min(Hertz(note, layer, time), Rate * 0.45f);
                increment = hertz / Rate;
                volume = 1 - layer.Tremolo * (0.5f - 0.5f * MathF.Cos(time * layer.TremoloSpeed * MathF.Tau));
                if (layer.Filter != FilterKind.None)
                {
                    // At 1000 s the glide of any shorter note is over and its bend has died away,
                    // so the cutoff follows the end pitch and not the movement.
                    float cutoff = layer.Cutoff > 0 ? layer.Cutoff : layer.CutoffRatio * Hertz(note, layer, 1000);
                    // The sweep counts in octaves: 2 starts at four times the cutoff, and after
                    // SweepTime less than 1% of the sweep is left.
                    cutoff *= float.Exp2(layer.Sweep * MathF.Exp(-5 * time / Math.Max(layer.SweepTime, 0.001f)));
                    filter.Tune(cutoff, layer.Resonance);
                }
            }
            float wave = layer.Wave switch
            {
                Wave.Sine => Sine(phase),
                Wave.Triangle => (float)(4 * Math.Abs(phase - Math.Floor(phase + 0.5)) - 1),
                Wave.Saw => Saw(phase, increment),
                Wave.Pulse => 0.5f * (Saw(phase, increment) - Saw((phase + layer.Width) % 1, increment)),
                Wave.Fm => Sine(phase + index * Sine(modulator) / Math.Tau),
                Wave.Pluck => pluck!.Next(),
                _ => noise.Next(),
            };
            phase += increment;
            if (phase >= 1) phase -= 1;
            modulator = (modulator + increment * layer.Modulator) % 1;
            index *= indexFade;

            float rise = i < attack * Rate ? i / (attack * Rate) : 1;
            // Decay waits for the attack to finish. A plucked string loses its sound by itself and
            // would otherwise fade twice.
            if (rise >= 1 && layer.Wave != Wave.Pluck) decayed *= fade;
            if (isReleased && i >= released) release *= releaseFade;
            // The rise is eased at both ends. Decay leads down to the sustain level, not to zero:
            // sustain 0.4 with decayed at 0.5 gives 0.4 + 0.6 * 0.5 = 0.7.
            float level = rise * rise * (3 - 2 * rise) * (layer.Sustain + (1 - layer.Sustain) * decayed) * release * volume;
            if (i >= count - last) level *= (float)(count - 1 - i) / last;

            wave = filter.Next(wave) * level;
            samples[2 * (first + i)] += wave * left;
            samples[2 * (first + i) + 1] += wave * right;
        }
    }

    static float Hertz(in Note note, Layer layer, float time)
    {
        // A note without length stands at its end pitch from the start, which also avoids dividing
        // by zero.
        float glide = note.Length <= 0 ? 1 : Math.Clamp(time / note.Length, 0, 1);
        float pitch = note.Pitch + (note.EndPitch - note.Pitch) * glide * glide * (3 - 2 * glide);
        // Bend is in semitones and dies away like the sweep; detune is in hundredths of a
        // semitone.
        float bend = layer.Bend * MathF.Exp(-5 * time / Math.Max(layer.BendTime, 0.001f)) + layer.Detune / 100;
        // A singer's vibrato comes in once the note stands.
        if (layer.Vibrato != 0) bend += layer.Vibrato / 100 * Math.Min(1, time * 2.5f) * MathF.Sin(time * layer.VibratoSpeed * MathF.Tau);
        // A layer with fixed hertz ignores the note's pitch but follows its glide. Otherwise pitch
        // 69 is 440 Hz, and 12 more doubles it.
        float hertz = layer.Hertz > 0
            ? layer.Hertz * float.Exp2((note.EndPitch - note.Pitch) * glide / 12)
            : 440 * float.Exp2((pitch - 69) / 12) * layer.Ratio;
        return hertz * float.Exp2(bend / 12);
    }

    /// <summary>White noise, the same for the same seed.</summary>
    struct Noise(uint seed)
    {
        /// <summary>
        /// The lowest bit is forced on because the shifts and XORs in Next would never leave a
        /// state of zero.
        /// </summary>
        uint state = seed * 2654435761 | 1;

        public float Next()
        {
            state ^= state << 13;
            state ^= state >> 17;
            state ^= state << 5;
            return (int)state / 2147483648f;
        }
    }

    /// <summary>A string: a burst of noise that runs round and loses its edge at every turn.</summary>
    sealed class PluckedString
    {
        const float Softness = 0.5f;

        readonly float[] line;
        readonly float loss, fraction;
        int place;
        float last, lastOut;

        public PluckedString(float hertz, float decay, float brightness, Noise noise)
        {
            // Averaging two samples in Next delays the sound by half a sample, so the line is made
            // shorter by as much to keep the pitch.
            double period = Rate / (double)hertz - Softness;
            line = new float[Math.Max(2, (int)period)];
            fraction = (float)(period - Math.Floor(period));
            // The loss for one turn, chosen so that the string falls by 60 dB in the decay time:
            // 100 Hz over 2 s makes 200 turns at about 0.966 each.
            loss = MathF.Pow(0.001f, 1 / (hertz * Math.Max(decay, 0.01f)));
            // The finger's softness: the fewer overtones the burst has, the rounder the string.
            float edge = 1 - MathF.Exp(-MathF.Tau * hertz * (brightness > 0 ? brightness : 8) / Rate), soft = 0, softer = 0, sum = 0;
            for (int i = 0; i < line.Length; i++)
            {
                soft += edge * (noise.Next() - soft);
                softer += edge * (soft - softer);
                line[i] = softer;
                sum += softer;
            }
            float power = 0;
            for (int i = 0; i < line.Length; i++)
            {
                // Takes out the mean, which the averaging in Next would not soften and which would
                // linger as an offset.
                line[i] -= sum / line.Length;
                power += line[i] * line[i];
            }
            // Brings every burst to an effective level of 0.5 whatever its brightness; the tiny
            // addend prevents a division by zero.
            float scale = 0.5f / MathF.Sqrt(power / line.Length + 1e-9f);
            for (int i = 0; i < line.Length; i++) line[i] *= scale;
        }

        public float Next()
        {
            // This slot was written a full turn ago and last is one sample older, so mixing them
            // by fraction delays by the line's length plus that fraction.
            float now = line[place];
            // Between two samples lies the exact pitch.
            float between = now + (last - now) * fraction;
            last = now;
            // Averaging with the previous output weakens high overtones more than low ones, so the
            // tone grows duller with each turn.
            float next = loss * (between * (1 - Softness) + lastOut * Softness);
            lastOut = between;
            line[place] = next;
            if (++place == line.Length) place = 0;
            return between;
        }
    }
}
