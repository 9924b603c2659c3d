namespace ContentTool.Sound;

/// <summary>The last steps of every clip: no rumble, no glare, the wanted loudness, no peak above the ceiling.</summary>
static class Mastering
{
    const int Rate = SoundBuilder.SampleRate;

    /// <summary>-3 dB of full scale: several clips sound together in the game.</summary>
    const float Ceiling = 0.7f;
    const float MusicFromSeconds = 15;

    public static float[] Finish(float[] samples, Score score)
    {
        Smooth(samples, score.Lowpass, score.IsLoop);
        if (!score.IsLoop) samples = CutSilence(samples);
        float gain = MathF.Pow(10, (score.Loudness - Loudness(samples)) / 20);
        for (int i = 0; i < samples.Length; i++) samples[i] *= gain;
        Limit(samples, score.IsLoop);
        return samples;
    }

    static void Smooth(float[] samples, float lowpass, bool isLoop)
    {
        for (int channel = 0; channel < 2; channel++)
        {
            Filter high = new(FilterKind.Highpass), low = new(FilterKind.Lowpass);
            high.Tune(35, 0.7f);
            low.Tune(lowpass, 0.6f);
            // A loop runs through once unheard, so that the filters enter it as they leave it.
            if (isLoop) for (int i = channel; i < samples.Length; i += 2) low.Next(high.Next(samples[i]));
            for (int i = channel; i < samples.Length; i += 2) samples[i] = low.Next(high.Next(samples[i]));
        }
    }

    static float[] CutSilence(float[] samples)
    {
        float peak = 0;
        foreach (float sample in samples) peak = Math.Max(peak, Math.Abs(sample));
        int end = samples.Length;
        while (end > 2 && Math.Abs(samples[end - 1]) < peak * 0.002f) end--;
        end = Math.Min(samples.Length, end + end % 2);
        int fade = Math.Min(end, Rate / 25 * 2);
        for (int i = 0; i < fade; i++) samples[end - 1 - i] *= (float)(i / 2) / (fade / 2);
        return samples[..end];
    }

    /// <summary>
    /// Loudness as an ear hears it, in LUFS (ITU-R BS.1770): music over its whole length, a short clip in its loudest 0.2 s.
    /// </summary>
    public static float Loudness(float[] samples)
    {
        int hop = Rate / 20, frames = samples.Length / 2;
        double[] energy = new double[frames / hop + 1];
        for (int channel = 0; channel < 2; channel++)
        {
            Biquad shelf = new(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585);
            Biquad rumble = new(1, -2, 1, -1.99004745483398, 0.99007225036621);
            for (int i = 0; i < frames; i++)
            {
                double heard = rumble.Next(shelf.Next(samples[2 * i + channel]));
                energy[i / hop] += heard * heard / hop;
            }
        }
        var windows = new List<double>();
        for (int i = 0; i < energy.Length; i++) windows.Add((energy[i] + At(energy, i + 1) + At(energy, i + 2) + At(energy, i + 3)) / 4);
        double whole = windows.Max();
        if (frames > MusicFromSeconds * Rate)
        {
            // Silences do not count, nor what lies far below the rest.
            whole = windows.Where(w => Decibels(w) > -70).Average();
            double gate = whole / 10;
            whole = windows.Where(w => w > gate).Average();
        }
        return Decibels(whole);
    }

    static double At(double[] values, int i) => i < values.Length ? values[i] : 0;

    static float Decibels(double energy) => (float)(-0.691 + 10 * Math.Log10(energy + 1e-12));

    // Looks 4 ms ahead and leans back in time, so that a peak is rounded and never cut.
    static void Limit(float[] samples, bool isLoop)
    {
        int frames = samples.Length / 2, ahead = Rate / 250;
        if (frames == 0) return;
        float[] wanted = new float[frames + ahead];
        Array.Fill(wanted, 1);
        bool hasPeaks = false;
        for (int i = 0; i < frames; i++)
        {
            float peak = Math.Max(Math.Abs(samples[2 * i]), Math.Abs(samples[2 * i + 1]));
            if (peak <= Ceiling) continue;
            wanted[i] = Ceiling / peak;
            hasPeaks = true;
        }
        if (!hasPeaks) return;
        if (isLoop) for (int i = 0; i < ahead; i++) wanted[frames + i] = wanted[i % frames];
        // The lowest gain wanted within the next 4 ms, then its average over the last 4 ms: never above what a peak allows.
        float[] lowest = new float[frames + ahead];
        int[] candidates = new int[frames + ahead];
        for (int i = frames + ahead - 1, oldest = 0, newest = -1; i >= 0; i--)
        {
            while (newest >= oldest && wanted[candidates[newest]] >= wanted[i]) newest--;
            candidates[++newest] = i;
            while (candidates[oldest] > i + ahead) oldest++;
            lowest[i] = wanted[candidates[oldest]];
        }
        double sum = 0;
        for (int i = -ahead; i < frames; i++)
        {
            sum += At(i) - At(i - ahead);
            if (i < 0) continue;
            float gain = (float)(sum / ahead);
            samples[2 * i] *= gain;
            samples[2 * i + 1] *= gain;
        }

        double At(int i) => i >= 0 ? lowest[i] : i < -ahead ? 0 : isLoop ? lowest[(i % frames + frames) % frames] : lowest[0];
    }

    struct Biquad(double b0, double b1, double b2, double a1, double a2)
    {
        double x1, x2, y1, y2;

        public double Next(double x)
        {
            double y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
            (x2, x1, y2, y1) = (x1, x, y1, y);
            return y;
        }
    }
}
