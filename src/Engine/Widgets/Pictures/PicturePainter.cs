/*
 * Draws sprites that repeat or are only partly shown, as quads or as one fan of triangles.
 * TileSliced cuts the area into nine places and has Tile repeat the matching piece of the sprite
 * in each. Fill draws nothing, the whole sprite, a straight strip through FillPart or a fan
 * through FillRound. Parts are fractions of the sprite counted upward from the bottom left; they
 * are turned over only when they become texture pixels, which count downward.
 */
using System.Numerics;

namespace Glow;

/// <summary>Repeated and partly filled pictures.</summary>
static class PicturePainter
{
    /// <summary>Repeats a part of the sprite (0 to 1 from the bottom left) from the area's bottom left on.</summary>
    public static void Tile(Canvas2D canvas, Sprite sprite, in Rect area, in Rect part, Vector2 tile, Color color, Blend blend)
    {
        // Both loops advance by the tile, so a tile of zero would never reach the end, and a tiny
        // one would draw masses of quads.
        if (tile.X < 1 || tile.Y < 1) return;
        // The 0.01 keeps a rounding remainder from adding a sliver of a row; the columns do the
        // same.
        for (float y = area.Y; y < area.Top - 0.01f; y += tile.Y)
        {
            float high = Math.Min(tile.Y, area.Top - y);
            for (float x = area.X; x < area.Right - 0.01f; x += tile.X)
            {
                float wide = Math.Min(tile.X, area.Right - x);
                // The last tile is cut, not squeezed: 250 wide with tiles of 100 gives 100, 100
                // and 50, and the 50 shows the left half of the part.
                Rect shown = new(part.X, part.Y, part.Width * wide / tile.X, part.Height * high / tile.Y);
                canvas.Quad(sprite.Texture, new Rect(x, y, wide, high), Pixels(sprite, shown), color, blend);
            }
        }
    }

    public static void TileSliced(Canvas2D canvas, Sprite sprite, in Rect area, Color color, Blend blend)
    {
        var size = sprite.Size;
        var border = sprite.Border;   // left, bottom, right, top
        ReadOnlySpan<float> xs = [area.X, area.X + border.X, area.Right - border.Z, area.Right];
        ReadOnlySpan<float> ys = [area.Y, area.Y + border.Y, area.Top - border.W, area.Top];
        // The same cuts as in xs, as fractions of the sprite: 40 wide with borders of 10 gives 0,
        // 0.25, 0.75 and 1.
        ReadOnlySpan<float> us = [0, border.X / size.X, 1 - border.Z / size.X, 1];
        ReadOnlySpan<float> vs = [0, border.Y / size.Y, 1 - border.W / size.Y, 1];
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                Rect place = Rect.Between(new(xs[column], ys[row]), new(xs[column + 1], ys[row + 1]));
                Rect part = Rect.Between(new(us[column], vs[row]), new(us[column + 1], vs[row + 1]));
                // The tile is the piece's own size in the sprite, so corners fit once and the rest
                // repeats: a centre piece 20 wide covers 100 in five tiles. Places without width
                // or height, as with a border of 0, are left out.
                if (place.Width > 0 && place.Height > 0) Tile(canvas, sprite, place, part, part.Size * size, color, blend);
            }
        }
    }

    public static void Fill(Canvas2D canvas, Sprite sprite, in Rect area, Color color, Blend blend,
        FillDirection direction, bool inverted, float amount)
    {
        if (amount <= 0) return;
        if (amount >= 1)
        {
            canvas.Draw(sprite, area, color, blend);
            return;
        }
        switch (direction)
        {
            case FillDirection.Horizontal:
                // Place and picture are cut alike, so nothing stretches. An amount of 0.25 shows 0
                // to 0.25, or inverted 0.75 to 1.
                FillPart(canvas, sprite, area, new(inverted ? 1 - amount : 0, 0, amount, 1), color, blend);
                break;
            case FillDirection.Vertical:
                FillPart(canvas, sprite, area, new(0, inverted ? 1 - amount : 0, 1, amount), color, blend);
                break;
            default:
                FillRound(canvas, sprite, area, color, blend, direction, inverted, amount);
                break;
        }
    }

    static void FillPart(Canvas2D canvas, Sprite sprite, in Rect area, Rect part, Color color, Blend blend) =>
        canvas.Quad(sprite.Texture, Inside(area, part), Pixels(sprite, part), color, blend);

    // A fan round a centre whose rim follows the rectangle. Angles run clockwise from the first side, in parts of the sweep.
    static void FillRound(Canvas2D canvas, Sprite sprite, in Rect area, Color color, Blend blend,
        FillDirection direction, bool inverted, float amount)
    {
        // The centre is in the unit square, y upward; 90 degrees points up, 180 left. The quarter
        // turns from up to right about the bottom left corner, the half from left over the top to
        // right.
        var (centre, from, sweep) = direction switch
        {
            FillDirection.Radial90 => (Vector2.Zero, 90f, 90f),
            FillDirection.Radial180 => (new Vector2(0.5f, 0), 180f, 180f),
            _ => (new Vector2(0.5f), 90f, 360f),
        };
        const int Steps = 32;
        // 32 triangles need 33 points on the rim, and the centre is one more.
        Span<Vector2> points = stackalloc Vector2[Steps + 2], pixels = stackalloc Vector2[Steps + 2];
        Span<Color> colors = stackalloc Color[Steps + 2];
        Span<int> triangles = stackalloc int[Steps * 3];
        colors.Fill(color);
        points[0] = centre;
        for (int i = 0; i <= Steps; i++)
        {
            float turned = sweep * amount * i / Steps;
            // Inverted starts at the far end and turns back: a quarter filled by half runs from 0
            // to 45 degrees instead of from 90 to 45.
            float angle = float.DegreesToRadians(inverted ? from - sweep + turned : from - turned);
            Vector2 way = new(MathF.Cos(angle), MathF.Sin(angle));
            // To the nearest side of the unit square on this way.
            float reach = Math.Min(Reach(centre.X, way.X), Reach(centre.Y, way.Y));
            points[i + 1] = Vector2.Clamp(centre + way * reach, Vector2.Zero, Vector2.One);
            if (i < Steps) (triangles[i * 3], triangles[i * 3 + 1], triangles[i * 3 + 2]) = (0, i + 1, i + 2);
        }
        var texture = sprite.Area;
        for (int i = 0; i < points.Length; i++)
        {
            // Pixels come first, because the next line overwrites the unit point they are worked
            // out from.
            pixels[i] = new(texture.X + points[i].X * texture.Width, texture.Y + (1 - points[i].Y) * texture.Height);
            points[i] = new(area.X + points[i].X * area.Width, area.Y + points[i].Y * area.Height);
        }
        canvas.Triangles(sprite.Texture, points, pixels, colors, triangles, blend);
    }

    /// <summary>
    /// The distance to the side that lies this way on one axis. A way almost parallel to it gets
    /// MaxValue, so the other axis decides.
    /// </summary>
    static float Reach(float from, float way) => way > 1e-6f ? (1 - from) / way : way < -1e-6f ? -from / way : float.MaxValue;

    static Rect Inside(in Rect area, in Rect part) =>
        new(area.X + part.X * area.Width, area.Y + part.Y * area.Height, part.Width * area.Width, part.Height * area.Height);

    // Parts count from the bottom left, pixels from the top left.
    static Rect Pixels(Sprite sprite, in Rect part)
    {
        var all = sprite.Area;
        // The part's top edge becomes the first pixel row: the bottom quarter of a sprite 80 high
        // starts 60 rows down.
        return new(all.X + part.X * all.Width, all.Y + (1 - part.Top) * all.Height, part.Width * all.Width, part.Height * all.Height);
    }
}
