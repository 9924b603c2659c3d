namespace Mirelglow;

/// <summary>Keeps every event whole on the device, as the log script gets it.</summary>
public sealed class FileReporter : AbstractStatisticReporter
{
    public override void Write(GameUpdate update)
    {
        foreach (var stat in update.stats) StatisticFiles.Append("events", stat.Serialize);
    }
}
