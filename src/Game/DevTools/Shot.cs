using SkiaSharp;

namespace Mirelglow;

/// <summary>Draws a moment of the game to a PNG file without a window.</summary>
static class Shot
{
    public static int Take(StartOptions options)
    {
        using var host = Host.Headless(seed: 1, size: (options.Width, options.Height));
        host.FailsOnErrors = false;                                    // they are printed, and the picture may show why
        ServerChoice.Make(ServerChoice.StartBuiltIn([], folder: null, options.IsDeveloper));
        Opening.Begin(host, options);
        host.Run(Math.Max(1, (int)Math.Round(options.After * 60)));
        using var picture = host.Draw();
        using var file = File.Create(options.ShotFile!);
        picture.Encode(file, SKEncodedImageFormat.Png, 100);
        return 0;
    }
}
