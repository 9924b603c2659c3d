using System.Runtime.InteropServices;
using Glow;
using SkiaSharp;

namespace ContentTool.Art;

/// <summary>
/// Writes pages so that they take half the room: where nobody sees the difference, pixels on the left or above are repeated.
/// </summary>
static class ThriftyPage
{
    // Of 255. Twice as large, the picture still looks the same.
    const int UnseenDifference = 2;
    // Longer ones hardly pack better.
    const int LongRepeat = 32;

    public static AtlasPage Write(string path, SKBitmap pixels, bool isQuick = false)
    {
        Even(pixels);
        var page = new AtlasPage(path, pixels.Width, pixels.Height, isQuick);
        SafeFile.Write(path, stream => page.Write(stream, pixels));
        return page;
    }

    static void Even(SKBitmap picture)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
        int width = picture.Width;
        ReadOnlySpan<int> ways = [1, width, width + 1, width - 1];
        int way = 1;                                                   // the last one: long repeats pack best
        for (int i = 1; i < pixels.Length; i++)
        {
            if (RepeatAt(pixels, i, way, most: 1) == 0)
            {
                int longest = 0;
                foreach (int other in ways)
                    if (RepeatAt(pixels, i, other, LongRepeat) is var length && length > longest) (way, longest) = (other, length);
                if (longest == 0) continue;
            }
            pixels[i] = pixels[i - way];
        }
    }

    /// <summary>How many pixels from a place on can repeat those that lie so far before it.</summary>
    static int RepeatAt(ReadOnlySpan<uint> pixels, int place, int way, int most)
    {
        if (place < way) return 0;
        most = Math.Min(most, pixels.Length - place);
        int length = 0;
        while (length < most && IsAlike(pixels[place + length], pixels[place - way + length % way])) length++;
        return length;
    }

    static bool IsAlike(uint pixel, uint other)
    {
        uint alpha = pixel >> 24;
        if (alpha is 0 or 255 && other >> 24 != alpha) return false;   // empty stays empty, and solid solid
        for (int shift = 0; shift < 32; shift += 8)
            if (Math.Abs((int)(pixel >> shift & 255) - (int)(other >> shift & 255)) > UnseenDifference) return false;
        return true;
    }
}
