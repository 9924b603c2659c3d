using System.Numerics;

namespace Mirelglow;

/// <summary>Lays a page out by cutting strips from the room that is left. Y grows downward.</summary>
static class RectCuts
{
    public const float Gap = 6;

    public static Rect CutTop(ref this Rect room, float height, float gap = Gap)
    {
        var strip = room with { Height = height };
        room = new(room.X, room.Y + height + gap, room.Width, room.Height - height - gap);
        return strip;
    }

    public static Rect CutBottom(ref this Rect room, float height, float gap = Gap)
    {
        var strip = room with { Y = room.Top - height, Height = height };
        room = room with { Height = room.Height - height - gap };
        return strip;
    }

    public static Rect CutLeft(ref this Rect room, float width, float gap = Gap)
    {
        var strip = room with { Width = width };
        room = new(room.X + width + gap, room.Y, room.Width - width - gap, room.Height);
        return strip;
    }

    public static Rect CutRight(ref this Rect room, float width, float gap = Gap)
    {
        var strip = room with { X = room.Right - width, Width = width };
        room = room with { Width = room.Width - width - gap };
        return strip;
    }

    public static Rect Inset(this Rect place, float by) => Rect.Around(place.Center, place.Size - new Vector2(2 * by));

    /// <summary>The same middle, and no larger than it was.</summary>
    public static Rect Centred(this Rect place, float width, float height) =>
        Rect.Around(place.Center, Vector2.Min(new(width, height), place.Size));

    /// <summary>One of equal tiles that fill the place, row after row.</summary>
    public static Rect Tile(this Rect place, int index, int columns, int rows = 1, float gap = Gap)
    {
        Vector2 step = new((place.Width + gap) / columns, (place.Height + gap) / rows);
        return new(place.X + index % columns * step.X, place.Y + index / columns * step.Y, step.X - gap, step.Y - gap);
    }
}
