/*
 * Reads the content once, then gives each kind of player in the options a device and a StoryPlayer
 * of its own and lets it play to the end. A failed run is printed with its seed and a picture, and
 * the next kind still gets its turn. The result is 0 when no run failed, otherwise 1.
 */
namespace Mirelglow;

/// <summary>Plays the whole game from a fresh save, and tells how each chapter went.</summary>
static class StoryPlay
{
    /// <exception cref="OptionException"/>
    public static int Run(StartOptions options)
    {
        var content = GameContent.Read();
        Host.Prepare = host => GameContent.Bring(host, content);
        bool isSound = true;
        foreach (var kind in options.Players)
        {
            using var device = new WanderingDevice(options);
            device.Resize(options.Size);
            var player = new StoryPlayer(device, kind) { Report = Console.Out, PictureFolder = options.PictureFolder };
            if (options.IsMeddledWith) player.Meddler = new Meddler(device, options.Seed);
            try
            {
                // Only the two exception types caught below count as a failed run; another type
                // ends the whole program run.
                player.PlayToEnd();
            }
            catch (Exception fault) when (fault is InvalidOperationException or TimeoutException)
            {
                Console.WriteLine($"Seed {options.Seed} fails. {fault.Message}");
                if (player.Meddler is { } meddler) Console.WriteLine(meddler);
                player.TakePicture("failure");
                isSound = false;
            }
        }
        Console.WriteLine($"Most memory at any moment: {Measurement.MostMegabytes:0} MB");
        return isSound ? 0 : 1;
    }
}
