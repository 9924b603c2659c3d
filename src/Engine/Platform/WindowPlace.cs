namespace Glow;

/// <summary>
/// Where the player left the window, in the desktop's units. The rectangle is the one that it returns to from a larger state.
/// </summary>
sealed record WindowPlace : IRecord
{
    [Json] public int X, Y, Width, Height;
    [Json] public bool IsMaximized, IsFullScreen;

    /// <summary>None at the first start, and for a file that can't be used.</summary>
    public static WindowPlace? Read(string file)
    {
        try
        {
            return File.Exists(file) && WindowPlace.Deserialize(File.ReadAllText(file)) is { Width: > 0, Height: > 0 } place ? place : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return null; }
    }

    public void Write(string file)
    {
        try { File.WriteAllText(file, this.Serialize()); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The window's place is not kept: {error.Message}");
        }
    }

    /// <summary>Shrunk and moved until it lies in this room: the display may be another than last time.</summary>
    public WindowPlace Within(int left, int top, int roomWidth, int roomHeight)
    {
        int width = Math.Min(Width, roomWidth), height = Math.Min(Height, roomHeight);
        return this with
        {
            X = Math.Clamp(X, left, left + roomWidth - width), Y = Math.Clamp(Y, top, top + roomHeight - height),
            Width = width, Height = height,
        };
    }
}
