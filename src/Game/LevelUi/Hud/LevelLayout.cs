using System.Numerics;

namespace Mirelglow;

/// <summary>How a level shares the window between its interface and its board. All in units of the interface, from its middle.</summary>
/// <param name="IsBeside">The interface stands in a column on the left, not above and below the board.</param>
/// <param name="Scale">Of the interface.</param>
/// <param name="Squeeze">0 to 1: how far what stands below the board has moved down to make room for it.</param>
public readonly record struct LevelLayout(bool IsBeside, float Scale, float Squeeze, float ColumnX, Vector2 BoardCentre, Vector2 BoardRoom)
{
    const float ColumnWidth = 720, Gap = 30;
    const float LargestWidth = 970, LargestHeight = 880, MinColumnShare = 0.37f, MaxColumnScale = 0.9f;
    // What the parts above and below the board take at full size. Windows lower than the full height have them smaller.
    const float Above = 232, RoomyBelow = 350, TightBelow = 196, FullHeight = 1200;

    /// <summary>Windows that take the wide forms have the interface beside the board.</summary>
    /// <param name="canSqueeze">Off where something else stands below the boosters.</param>
    public static LevelLayout For(Vector2 window, bool canSqueeze = true) =>
        window.X >= WideForm.From * window.Y ? Beside(window) : Stacked(window, canSqueeze);

    static LevelLayout Stacked(Vector2 window, bool canSqueeze)
    {
        float scale = Math.Min(1, window.Y / FullHeight), width = window.X - 2 * Gap;
        float lacking = width - (window.Y - scale * (Above + RoomyBelow));
        float squeeze = !canSqueeze ? 0 : Math.Clamp(lacking / (scale * (RoomyBelow - TightBelow)), 0, 1);
        float above = scale * Above, below = scale * float.Lerp(RoomyBelow, TightBelow, squeeze);
        return new(false, scale, squeeze, 0, new(0, (below - above) / 2), new(width, window.Y - above - below));
    }

    static LevelLayout Beside(Vector2 window)
    {
        float scale = Math.Min(Math.Max(window.X - LargestHeight - 3 * Gap, MinColumnShare * window.X) / ColumnWidth, MaxColumnScale);
        float column = scale * ColumnWidth, board = Math.Min(LargestWidth, window.X - column - 3 * Gap);
        // The board's rim stands out of its room.
        const float Rim = 10;
        return new(true, scale, 0, -(Gap + board) / 2 - Rim, new((Gap + column) / 2 - Rim, 0), new(board, LargestHeight));
    }
}
