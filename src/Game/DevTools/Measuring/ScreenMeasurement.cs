/*
 * Prints the median time, bytes and garbage frames of a resting frame for one screen after
 * another. Screens yields option strings, and Measure parses each as if it came from the command
 * line, so a printed line can be used again as options. The window and the game content are shared
 * by the whole run, while each screen gets a new Host that is disposed before the next.
 */
namespace Mirelglow;

/// <summary>What a resting frame costs on every screen, a line for each. The line names the options that show that screen.</summary>
static class ScreenMeasurement
{
    const int FramesOfArrival = 420, FramesForAPicture = 30, WarmUpFrames = 10, RestingFrames = 60;

    static IEnumerable<string> Screens =>
    [
        "--scene Menu", "--scene Places --reached 80", "--scene Editor", "--scene Starring",
        .. Enumerable.Range(1, 9).Select(place => $"--scene Map{place} --reached 80 --village Standing"),
        .. Enumerable.Range(1, 80).Select(level => $"--level {level} --reached {level}"),
        .. PopupSamples.All.Select(sample => $"--popup {sample.Name}").Distinct(),
    ];

    public static int Run(StartOptions options)
    {
        using var folder = DataFolder.Temporary();
        using var platform = GameWindow.OpenEmpty(folder, isMeasured: true);
        var content = GameContent.Read();
        // Set before the first Host is made, so that content read once serves them all instead of
        // being read for each screen.
        Host.Prepare = host => GameContent.Bring(host, content);
        Console.WriteLine($"median ms   bytes  in frames of {RestingFrames}");
        foreach (string screen in Screens)
        {
            var rest = Measure(platform, screen, options.Language);
            double median = rest.Times.Order().ElementAt(RestingFrames / 2);
            Console.WriteLine($"{median,9:0.00} {rest.Bytes,7} {rest.GarbageFrames,3}  {screen}");
        }
        return 0;
    }

    static RestCost Measure(DesktopPlatform platform, string screen, string? language)
    {
        StartOptions.TryRead([.. screen.Split(' '), "--language", language ?? "English"], out var options, out _);
        using var host = new Host(platform, seed: 1);
        ServerChoice.Make(ServerChoice.StartBuiltIn([], folder: null, options.IsDeveloper, givesDailyBonus: false));
        Stage.Loaded += static (_, _) => Measurement.BeginAtOnce();
        Opening.Begin(host, options);
        var frame = new TimedFrame(platform, host);
        // Most arrival frames run undrawn to save time. Every 30th is drawn, and so are the last
        // ten, 410 to 419, so that drawing has warmed up before the resting frames are measured.
        for (int i = 0; i < FramesOfArrival; i++) frame.Run(isDrawn: i % FramesForAPicture == 0 || i >= FramesOfArrival - WarmUpFrames);
        return frame.Rest(RestingFrames);
    }
}
