using SkiaSharp;
using Worker = System.Threading.Tasks.Task;

namespace Mirelglow;

/// <summary>The game as players have it: in its window, with their saves and with sound.</summary>
static class GameWindow
{
    const string Name = "Mirelglow";
    static readonly SKColor night = new(0x2A, 0x1B, 0x4E);

    public static int Play(StartOptions options)
    {
        using var folder = TakeFolder(options);
        using var log = Log.File = new LogFile(folder.PathOf("log.txt"));
        AppDomain.CurrentDomain.UnhandledException += (_, crash) =>
        {
            log.Write($"The game ends: {crash.ExceptionObject}");
            Terminal.Tell("Mirelglow has to stop", StartFault.Stopped(folder.PathOf("log.txt")));
        };
        using var platform = Open(options, folder, out var store);
        using var host = new Host(platform, seed: Environment.TickCount) { Store = store };
        Opening.Begin(host, options);
        new WindowLoop(platform, host) { FirstPictureShown = () => FinishStart(platform) }.Run();
        return 0;
    }

    /// <summary>
    /// Only a start without options gets the player's folder. The others do without its settings too: with them a made-up progress
    /// could reach the player's save on a server.
    /// </summary>
    static DataFolder TakeFolder(StartOptions options) =>
        options.IsTrial ? DataFolder.Temporary() : DataFolder.Take(options.HasOwnSaves ? Path.Combine(Name, "developer") : Name);

    /// <summary>
    /// Opens the window, and in the meantime, on other threads, reads the saves and the first scene with its pictures,
    /// and starts the built-in server.
    /// </summary>
    public static DesktopPlatform Open(StartOptions options, DataFolder folder, out Preferences store)
    {
        var saves = Worker.Run(() => Preferences.Open(folder.PathOf("saves.db")));
        var content = Worker.Run(() =>
        {
            var read = GameContent.Read();
            read.PreloadScene(Opening.FirstScene(options));
            return read;
        });
        var online = Worker.Run(() =>
        {
            var settings = LocalSettings.Read(folder.Path);
            return (settings, server: ServerChoice.StartBuiltIn(settings, options.IsTrial ? null : folder.PathOf("server"),
                options.IsDeveloper,
                givesDailyBonus: options.Command != StartCommand.Measure));
        });
        var platform = OpenEmpty(folder, options.Command == StartCommand.Measure);
        store = saves.GetAwaiter().GetResult();
        store.Saving += folder.Renew;
        Host.Prepare = host =>
        {
            GameContent.Bring(host, content.GetAwaiter().GetResult());
            (LocalSettings.Json, var server) = online.GetAwaiter().GetResult();
            ServerChoice.Make(server);
        };
        return platform;
    }

    /// <param name="isMeasured">Figures compare only when all displays show as much.</param>
    public static DesktopPlatform OpenEmpty(DataFolder folder, bool isMeasured) => new(Name, folder, isMeasured ? (720, 1280) : null, night);

    /// <summary>What the first picture need not wait for.</summary>
    public static void FinishStart(DesktopPlatform platform)
    {
        _ = Audio.IsPaused;   // the sound device takes a moment to open: better now than at the first click
        // The picture stays alive: it is also the face of the game's own letters.
        if (Assets.Load<Texture>("icon256") is not { } icon) return;
        using var picture = SKBitmap.Decode(icon.ToPng());
        platform.SetIcon(picture);
        SystemMemory.GiveBack();
    }
}
