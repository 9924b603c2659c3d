namespace Mirelglow;

/// <summary>The map's talkative lines: written only with <see cref="Flag.MapLog"/>.</summary>
static class MapLog
{
    public static void Info(string line)
    {
        if (The.config.HasFlag(Flag.MapLog)) Log.Info(line);
    }
}
