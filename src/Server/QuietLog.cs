namespace Mirelglow.Backend;

/// <summary>Writes the same line at most once a minute, so that nobody can fill the disk by being refused.</summary>
sealed class QuietLog(ServerOptions options)
{
    static readonly TimeSpan silence = TimeSpan.FromMinutes(1);

    readonly HashSet<string> written = [];
    long since = options.Clock.GetTimestamp();

    public void Write(string line)
    {
        lock (written)
        {
            if (options.Clock.GetElapsedTime(since) >= silence)
            {
                written.Clear();
                since = options.Clock.GetTimestamp();
            }
            if (written.Add(line)) options.Log(line);
        }
    }
}
