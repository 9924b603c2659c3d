using System.Runtime.InteropServices;

namespace Glow;

/// <summary>Makes one pixel of four.</summary>
static class Halving
{
    const ulong EveryOtherByte = 0x00FF00FF00FF00FF;
    const uint HalfOfFour = 0x00020002;

    public static void Rows(ReadOnlySpan<uint> upper, ReadOnlySpan<uint> lower, Span<uint> target)
    {
        ReadOnlySpan<ulong> upperPairs = MemoryMarshal.Cast<uint, ulong>(upper), lowerPairs = MemoryMarshal.Cast<uint, ulong>(lower);
        for (int i = 0; i < target.Length; i++)
            target[i] = Mean(upperPairs[i], lowerPairs[i]) | Mean(upperPairs[i] >> 8, lowerPairs[i] >> 8) << 8;
    }

    // Two of the four channels at once: the empty byte above each takes its carry.
    static uint Mean(ulong upperPair, ulong lowerPair)
    {
        ulong columns = (upperPair & EveryOtherByte) + (lowerPair & EveryOtherByte);
        return ((uint)columns + (uint)(columns >> 32) + HalfOfFour) >> 2 & unchecked((uint)EveryOtherByte);
    }
}
