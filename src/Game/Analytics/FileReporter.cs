using System.Text;
using Work = System.Threading.Tasks.Task;

namespace Mirelglow;

/// <summary>
/// Keeps the events in the player's data folder, one line of JSON for each.
/// A full file makes way for a new one, and only the last full one stays.
/// </summary>
public sealed class FileReporter : AbstractStatisticReporter
{
    const long FullBytes = 4 << 20;

    readonly string path = Path.Combine(Device.DataFolder, "statistics.jsonl");
    // One after another, and never in the way of a frame.
    Work writing = Work.CompletedTask;

    public override bool NeedsNetwork => false;

    public override void Write(GameUpdate update)
    {
        var lines = new StringBuilder();
        foreach (var stat in update.stats) lines.Append(OnOneLine(stat.Serialize())).Append('\n');
        writing = writing.ContinueWith(_ => Append(lines.ToString()), TaskScheduler.Default);
    }

    // Line ends and tabs stand only between the members: those of texts are escaped.
    static string OnOneLine(string json) => string.Concat(json.Split('\n', '\t'));

    void Append(string lines)
    {
        try
        {
            if (new FileInfo(path) is { Exists: true, Length: > FullBytes })
                File.Move(path, Path.ChangeExtension(path, ".old.jsonl"), overwrite: true);
            File.AppendAllText(path, lines);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning("Statistics can't be written: " + error.Message);
        }
    }

    public override void Shutdown() => writing.Wait();
}
