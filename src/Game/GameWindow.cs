using SkiaSharp;

namespace Mirelglow;

/// <summary>The game as players have it: in its window, with their saves and with sound.</summary>
static class GameWindow
{
    public const string Name = "Mirelglow";
    static readonly SKColor night = new(0x2A, 0x1B, 0x4E);

    public static int Play(StartOptions options)
    {
        using var platform = Open(out var store);
        using var host = new Host(platform, seed: Environment.TickCount) { Store = store };
        Opening.Begin(host, options);
        new WindowLoop(platform, host).Run();
        return 0;
    }

    /// <summary>Opens the window, and the saves on another thread in the meantime.</summary>
    public static DesktopPlatform Open(out Preferences store)
    {
        var saves = System.Threading.Tasks.Task.Run(() => Preferences.Open(Path.Combine(DesktopPlatform.DataFolderOf(Name), "saves.db")));
        var platform = new DesktopPlatform(Name, 720, 1280, night);
        store = saves.GetAwaiter().GetResult();
        return platform;
    }
}
