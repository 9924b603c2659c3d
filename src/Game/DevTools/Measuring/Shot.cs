using SkiaSharp;

namespace Mirelglow;

/// <summary>Draws a moment of the game to a PNG file without a window.</summary>
static class Shot
{
    public static int Take(StartOptions options)
    {
        using var host = Open(options);
        host.Run(options.FramesAfter);
        Save(host, options.ShotFile!);
        return 0;
    }

    public static Host Open(StartOptions options)
    {
        var host = Host.Headless(seed: 1, size: options.Size);
        host.FailsOnErrors = false;                                    // they are printed, and the picture may show why
        ServerChoice.Make(ServerChoice.StartBuiltIn([], folder: null, options.IsDeveloper, givesDailyBonus: false));
        Opening.Begin(host, options);
        return host;
    }

    /// <exception cref="OptionException">Nothing can be written there.</exception>
    public static void Save(Host host, string path, int scale = 1)
    {
        using var picture = host.Draw(scale);
        Write(picture, path);
    }

    /// <summary>Makes the folder too.</summary>
    /// <exception cref="OptionException">Nothing can be written there.</exception>
    public static void Write(SKBitmap picture, string path)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            using var file = File.Create(path);
            picture.Encode(file, SKEncodedImageFormat.Png, 100);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new OptionException($"The picture can't be written: {error.Message}");
        }
    }
}
