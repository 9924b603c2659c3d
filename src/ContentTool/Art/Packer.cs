using SkiaSharp;

namespace ContentTool.Art;

/// <summary>Places rectangles on pages by the skyline rule: each goes where its top edge ends up lowest.</summary>
public sealed class Packer(int width, int height)
{
    readonly List<(int X, int Y, int Width)> skyline = [(0, 0, width)];

    /// <summary>How much of the page is taken.</summary>
    public int UsedHeight { get; private set; }

    public bool TryPlace(int w, int h, out SKPointI place)
    {
        int best = -1, bestTop = int.MaxValue, bestY = 0;
        for (int i = 0; i < skyline.Count; i++)
            if (Fit(i, w) is { } y && y + h <= height && y + h < bestTop) (best, bestTop, bestY) = (i, y + h, y);
        place = best < 0 ? default : new SKPointI(skyline[best].X, bestY);
        if (best < 0) return false;
        Cover(best, place.X, bestTop, w);
        UsedHeight = Math.Max(UsedHeight, bestTop);
        return true;
    }

    // The height at which something so wide rests when it begins at the left end of this piece of the skyline.
    int? Fit(int i, int w)
    {
        if (skyline[i].X + w > width) return null;
        int y = 0;
        for (int left = w; left > 0; left -= skyline[i++].Width) y = Math.Max(y, skyline[i].Y);
        return y;
    }

    void Cover(int i, int x, int top, int w)
    {
        skyline.Insert(i, (x, top, w));
        for (int next = i + 1; next < skyline.Count;)
        {
            var (nextX, nextY, nextWidth) = skyline[next];
            int hidden = x + w - nextX;
            if (hidden <= 0) break;
            if (hidden < nextWidth)
            {
                skyline[next] = (nextX + hidden, nextY, nextWidth - hidden);
                break;
            }
            skyline.RemoveAt(next);
        }
    }
}
