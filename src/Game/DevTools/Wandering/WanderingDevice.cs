using System.Diagnostics.CodeAnalysis;
using Mirelglow.Backend;

namespace Mirelglow;

/// <summary>
/// A machine without a window on which the game can be ended and started again: its saves, its server and its clock stay.
/// </summary>
sealed class WanderingDevice : TimeProvider, IDisposable
{
    readonly DataFolder folder = DataFolder.Temporary();
    readonly int seed;
    (int Width, int Height) size = (720, 1280);
    /// <summary>How far the player has set the clock wrong. The server's goes right.</summary>
    TimeSpan clockError;
    long earlierFrames;
    int starts;

    /// <exception cref="OptionException"/>
    public WanderingDevice(StartOptions options)
    {
        seed = options.Seed;
        Start(options, new DateTime(2031, 5, 4, 9, 0, 0, DateTimeKind.Utc).AddDays(seed));
    }

    public Host Host { get; private set; }
    public long Frames => earlierFrames + Host.Clock.Frame;
    public bool HasQuit => ((MemoryPlatform)Host.Platform).HasQuit;

    public override DateTimeOffset GetUtcNow() => Host.Clock.UtcNow - clockError;

    [MemberNotNull(nameof(Host))]
    void Start(StartOptions options, DateTime now)
    {
        Host = new Host(new MemoryPlatform(size.Width, size.Height), seed + starts++)
        {
            Store = Preferences.Open(folder.PathOf("saves.db")),
        };
        Host.SetUtc(now);
        ServerChoice.Make(new BuiltInServer(folder.PathOf("server"),
            new ServerOptions { Clock = this, Seed = seed + starts, Log = static line => Log.Warning(line) }));
        Opening.Begin(Host, options);
    }

    public void Restart(TimeSpan away)
    {
        var now = Clock.UtcNow + away;
        earlierFrames = Frames;
        Host.Dispose();
        Start(new StartOptions(), now);
    }

    /// <summary>Starts again with what the disk holds at this moment: the game gets no chance to save.</summary>
    public void Kill()
    {
        string[] files = [folder.PathOf("saves.db"), folder.PathOf("saves.db-wal")];
        var stored = files.Where(File.Exists).ToDictionary(file => file, ReadInUse);
        var now = Clock.UtcNow;
        earlierFrames = Frames;
        Host.Dispose();
        foreach (var (file, bytes) in stored) File.WriteAllBytes(file, bytes);
        Start(new StartOptions(), now);
    }

    static byte[] ReadInUse(string file)
    {
        using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        byte[] bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }

    public void Resize((int Width, int Height) to) => Host.Resize((size = to).Width, to.Height);

    public void LetPass(TimeSpan time) => Host.SetUtc(Clock.UtcNow + time);

    public void SetClockWrong(TimeSpan error)
    {
        LetPass(error - clockError);
        clockError = error;
    }

    public void Dispose()
    {
        Host.Dispose();
        folder.Dispose();
    }
}
