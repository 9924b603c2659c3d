using SkiaSharp;

namespace Mirelglow;

/// <summary>Draws a moment of the game to a PNG file without a window.</summary>
static class Shot
{
    public static int Take(StartOptions options)
    {
        using var host = Host.Headless(seed: 1, size: options.Size);
        host.FailsOnErrors = false;                                    // they are printed, and the picture may show why
        ServerChoice.Make(ServerChoice.StartBuiltIn([], folder: null, options.IsDeveloper, givesDailyBonus: false));
        Opening.Begin(host, options);
        host.Run(options.FramesAfter);
        Save(host, options.ShotFile!);
        return 0;
    }

    public static void Save(Host host, string path, int scale = 1)
    {
        using var picture = host.Draw(scale);
        using var file = File.Create(path);
        picture.Encode(file, SKEncodedImageFormat.Png, 100);
    }
}
