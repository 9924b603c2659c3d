using System.Runtime.InteropServices;
using Glow;
using SkiaSharp;

namespace ContentTool.Art;

/// <summary>
/// Writes pages so that they take half the room: where nobody sees the difference, the pixel on the left or above is repeated.
/// </summary>
static class ThriftyPage
{
    // Of 255. Twice as large, the picture still looks the same.
    const int UnseenDifference = 2;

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
        int left = 1, above = picture.Width;
        int way = left;                                                // the last one: long repeats pack best
        for (int i = left; i < pixels.Length; i++)
        {
            if (!CanRepeat(pixels, i, way))
            {
                int other = way == left ? above : left;
                if (!CanRepeat(pixels, i, other)) continue;
                way = other;
            }
            pixels[i] = pixels[i - way];
        }
    }

    static bool CanRepeat(ReadOnlySpan<uint> pixels, int place, int way)
    {
        if (place < way) return false;
        uint pixel = pixels[place], other = pixels[place - way], alpha = pixel >> 24;
        if (alpha is 0 or 255 && other >> 24 != alpha) return false;   // empty stays empty, and solid solid
        for (int shift = 0; shift < 32; shift += 8)
            if (Math.Abs((int)(pixel >> shift & 255) - (int)(other >> shift & 255)) > UnseenDifference) return false;
        return true;
    }
}
