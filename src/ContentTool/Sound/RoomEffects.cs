namespace ContentTool.Sound;

/// <summary>The effects that the instruments of a clip share. Each reads a stereo bus and adds its answer to another.</summary>
static class RoomEffects
{
    const int Rate = SoundBuilder.SampleRate;

    /// <summary>Eight delay lines that feed each other; their lengths share no factor, so no tone stands out.</summary>
    public static void Reverb(float[] input, float[] output, ReverbSettings settings)
    {
        int[] lengths = [1153, 1381, 1669, 1951, 2221, 2503, 2801, 3119];
        float[][] lines = lengths.Select(length => new float[length]).ToArray();
        float[] loss = [.. lengths.Select(length => MathF.Pow(0.001f, length / (Rate * Math.Max(settings.Time, 0.05f))))];
        float damping = OnePole(settings.Damping);
        int[] places = new int[8];
        float[] taps = new float[8], soft = new float[8];
        var diffusers = new Diffuser[] { new(229), new(347), new(557), new(211), new(367), new(523) };
        int wait = Math.Max(0, (int)(settings.Wait * Rate));
        for (int i = 0; i < input.Length; i += 2)
        {
            int from = i - 2 * wait;
            float left = from >= 0 ? input[from] : 0, right = from >= 0 ? input[from + 1] : 0;
            for (int d = 0; d < 3; d++)
            {
                left = diffusers[d].Next(left);
                right = diffusers[d + 3].Next(right);
            }
            float sum = 0;
            for (int l = 0; l < 8; l++)
            {
                soft[l] += damping * (lines[l][places[l]] * loss[l] - soft[l]);
                taps[l] = soft[l];
                sum += taps[l];
            }
            // Every line hears all others, turned by a quarter of their sum.
            for (int l = 0; l < 8; l++)
            {
                lines[l][places[l]] = taps[l] - sum * 0.25f + (l % 2 == 0 ? left : right) * 0.5f;
                if (++places[l] == lines[l].Length) places[l] = 0;
            }
            output[i] += taps[0] + taps[2] - taps[4] + taps[6];
            output[i + 1] += taps[1] - taps[3] + taps[5] + taps[7];
        }
    }

    /// <summary>Echoes that wander from side to side and get duller.</summary>
    public static void Delay(float[] input, float[] output, DelaySettings settings)
    {
        int length = Math.Clamp((int)(settings.Time * Rate), 1, 4 * Rate), place = 0;
        float[] leftLine = new float[length], rightLine = new float[length];
        float damping = OnePole(settings.Damping), softLeft = 0, softRight = 0;
        for (int i = 0; i < input.Length; i += 2)
        {
            softLeft += damping * (leftLine[place] - softLeft);
            softRight += damping * (rightLine[place] - softRight);
            leftLine[place] = 0.5f * (input[i] + input[i + 1]) + softRight * settings.Feedback;
            rightLine[place] = softLeft;
            output[i] += softLeft;
            output[i + 1] += softRight;
            if (++place == length) place = 0;
        }
    }

    /// <summary>A second voice beside the first, a little late by a swaying time.</summary>
    public static void Chorus(float[] input, float[] output, ChorusSettings settings)
    {
        float middle = 0.012f * Rate, depth = settings.Depth * Rate;
        for (int i = 0; i < input.Length; i += 2)
        {
            float sway = MathF.Sin(i / 2 * settings.Speed * MathF.Tau / Rate);
            output[i] += At(input, i / 2 - middle - depth * sway, 0);
            output[i + 1] += At(input, i / 2 - middle + depth * sway, 1);
        }
    }

    static float At(float[] samples, float frame, int channel)
    {
        if (frame < 0) return 0;
        int whole = (int)frame;
        float now = samples[2 * whole + channel];
        return now + (samples[Math.Min(2 * whole + 2, samples.Length - 2) + channel] - now) * (frame - whole);
    }

    static float OnePole(float hertz) => 1 - MathF.Exp(-MathF.Tau * Math.Clamp(hertz, 20, 20000) / Rate);

    /// <summary>Spreads a click into a short cloud of clicks without colouring it.</summary>
    sealed class Diffuser(int length)
    {
        readonly float[] line = new float[length];
        int place;

        public float Next(float input)
        {
            float late = line[place], inner = input + 0.6f * late;
            line[place] = inner;
            if (++place == length) place = 0;
            return late - 0.6f * inner;
        }
    }
}
