/*
 * Tries popup samples one after another without a window and prints each fault on a line, then a
 * count. Run picks the samples and reads the game content once, to be brought into each host; Try
 * builds a fresh host for one sample, lets a PopupTrial show and close it, and hands back the
 * faults. Run returns 0 only if nothing was printed.
 */
namespace Mirelglow;

/// <summary>Tries the samples of all popups, each in a run of its own, and tells which are not fit to be seen.</summary>
static class PopupTour
{
    /// <exception cref="OptionException"/>
    public static int Run(StartOptions options)
    {
        var samples = options.Popup is { } name ? PopupSamples.Named(name) : PopupSamples.All;
        if (samples.Count == 0) throw Opening.NoSuchPopup(options.Popup!);
        var content = GameContent.Read();
        Host.Prepare = host => GameContent.Bring(host, content);

        // A lazy query: a sample runs only when the loop asks for its faults, so lines appear
        // while the tour goes on.
        var faults = samples.SelectMany(sample => Try(sample, options).Select(fault => $"{sample.Popup.Name}, {sample.Name}: {fault}"));
        if (options.Popup == null) faults = faults.Concat(PopupSamples.Missing.Select(popup => $"{popup.Name} has no sample"));
        int count = 0;
        foreach (string fault in faults)
        {
            Console.WriteLine(fault);
            count++;
        }
        Console.WriteLine($"samples: {samples.Count}, faults: {count}");
        return count == 0 ? 0 : 1;
    }

    static List<string> Try(PopupSample sample, StartOptions options)
    {
        using var host = Host.Headless(seed: options.Seed, size: options.Size);
        host.FailsOnErrors = false;
        ServerChoice.Make(ServerChoice.StartBuiltIn([], folder: null, options.IsDeveloper, givesDailyBonus: false));
        Opening.SetUp(host, options);
        Stage.LoadScene(PopupSamples.Scene);
        host.Run(2);
        var trial = new PopupTrial(host, sample);
        trial.Watch(options.FramesAfter);
        if (options.PictureFolder is { } folder) Shot.Save(host, Path.Combine(folder, $"{sample.Popup.Name}-{sample.Name}.png"));
        trial.Close();
        // Copied here because Faults is lazy and reads the log of the host, which is disposed on
        // return.
        return [.. trial.Faults];
    }
}
