using System.Numerics;

namespace Mirelglow;

public static class FittedIcons
{
    /// <summary>Shows the sprite as large as it fits into a square. False when there is none, and a wrong name is logged.</summary>
    public static bool ShowFitted(this SpriteWidget icon, string? spriteName, int side)
    {
        icon.SpriteName = spriteName ?? "";
        var size = icon.NaturalSize;
        if (size == Vector2.Zero)
        {
            if (!string.IsNullOrEmpty(spriteName)) Log.Warning($"No picture '{spriteName}'.");
            return false;
        }
        icon.Size = Vector2.Truncate(size * side / Math.Max(size.X, size.Y));
        return true;
    }
}
