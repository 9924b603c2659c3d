namespace Glow;

public static class Noise
{
    /// <summary>Smooth hills about one unit wide, from about 0 to 1. The same place always gives the same height.</summary>
    public static double Perlin(double x, double y)
    {
        long left = (long)Math.Floor(x), low = (long)Math.Floor(y);
        double across = x - left, up = y - low;
        double lower = double.Lerp(Slope(left, low, across, up), Slope(left + 1, low, across - 1, up), Ease(across));
        double upper = double.Lerp(Slope(left, low + 1, across, up - 1), Slope(left + 1, low + 1, across - 1, up - 1), Ease(across));
        return 0.5 + double.Lerp(lower, upper, Ease(up)) * Math.Sqrt(0.5);
    }

    static double Ease(double share) => share * share * share * (share * (share * 6 - 15) + 10);

    // Each corner of the lattice leans in a direction that only its place decides.
    static double Slope(long x, long y, double dx, double dy)
    {
        ulong mix = (ulong)x * 0x9E3779B97F4A7C15 + (ulong)y * 0xC2B2AE3D27D4EB4F;
        mix = (mix ^ mix >> 31) * 0xD6E8FEB86659FD93;
        var (sine, cosine) = Math.SinCos((mix >> 40) * Math.Tau / (1 << 24));
        return dx * cosine + dy * sine;
    }
}
