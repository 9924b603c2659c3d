using System.Numerics;

namespace Glow;

/// <summary>
/// The still ground of a landscape, kept as tiles of the screen's own pixels. It is thousands of stamps, several deep, which
/// a weak device should not lay anew for every picture. Only the tiles in view are kept.
/// </summary>
public sealed class GroundTiles(Landscape landscape, LandscapePainter painter) : IDisposable
{
    const int Side = 384;

    readonly List<Tile> tiles = [];
    readonly float[] paintedChannels = new float[painter.Channels.Length];
    Canvas2D? brush;
    Vector2 paintedScale;

    /// <summary>The canvas' transform leads from the landscape to pixels. Tiles are sharp when it moves by whole ones.</summary>
    public void Draw(Canvas2D canvas)
    {
        var toPixels = canvas.Transform;
        Vector2 scale = new(toPixels.M11, toPixels.M22);
        if (scale != paintedScale || !painter.Channels.AsSpan().SequenceEqual(paintedChannels) || toPixels.M12 != 0)
        {
            // While it heals or the window changes, tiles would be stale before their second use.
            paintedScale = scale;
            painter.Channels.CopyTo(paintedChannels, 0);
            foreach (var tile in tiles) tile.Place = null;
            painter.Draw(canvas, landscape.FirstStill, landscape.FirstMoving);
            return;
        }
        Provide(canvas);
        Vector2 first = Vector2.Round(-toPixels.Translation / Side, MidpointRounding.ToNegativeInfinity);
        var inView = Rect.Between(first, (new Vector2(canvas.Width, canvas.Height) - toPixels.Translation) / Side);
        canvas.Transform = Matrix3x2.CreateTranslation(toPixels.Translation);
        for (var place = first; place.Y < inView.Top; place.Y++)
            for (place.X = first.X; place.X < inView.Right; place.X++)
                canvas.Quad(TileAt(place, inView, canvas).Picture, new Rect(place.X * Side, (place.Y + 1) * Side, Side, -Side),
                    new Rect(0, 0, Side, Side), Color.White);
        canvas.Transform = toPixels;
    }

    public void Dispose()
    {
        foreach (var tile in tiles) tile.Picture.Dispose();
        brush?.Dispose();
    }

    // As many as any view can touch, at once: making one takes too long for the middle of a scroll.
    void Provide(Canvas2D canvas)
    {
        while (tiles.Count < (canvas.Width / Side + 2) * (canvas.Height / Side + 2))
        {
            tiles.Add(new Tile());
            tiles[^1].Picture.BeginDrawing(canvas.Below().Context);
            tiles[^1].Picture.EndDrawing();
        }
    }

    Tile TileAt(Vector2 place, in Rect inView, Canvas2D canvas)
    {
        Tile? spare = null;
        foreach (var tile in tiles)
        {
            if (tile.Place == place) return tile;
            if (tile.Place is not { } other || !inView.Contains(other)) spare = tile;
        }
        spare!.Place = place;
        Paint(spare.Picture, place * Side, canvas);
        return spare;
    }

    void Paint(Texture picture, Vector2 corner, Canvas2D canvas)
    {
        brush ??= new Canvas2D();
        brush.IsSmall = canvas.IsSmall;
        picture.DropPicture();
        brush.Begin(picture.BeginDrawing(canvas.Below().Context), Side, Side);
        brush.Transform = Matrix3x2.CreateScale(paintedScale) * Matrix3x2.CreateTranslation(-corner);
        var view = painter.View;
        painter.View = Rect.Between(corner / paintedScale, (corner + new Vector2(Side)) / paintedScale);
        painter.Draw(brush, landscape.FirstStill, landscape.FirstMoving);
        painter.View = view;
        brush.End();
        picture.EndDrawing();
    }

    sealed class Tile
    {
        public Texture Picture { get; } = new(Side, Side) { Mipmaps = false };

        /// <summary>Counted in tiles; none while it is stale.</summary>
        public Vector2? Place { get; set; }
    }
}
