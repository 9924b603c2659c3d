using Work = System.Threading.Tasks.Task;

namespace Mirelglow;

/// <summary>
/// The files in the data folder's "statistics", with one line of JSON for each event. A full file makes way for a new one, and only
/// the last full one stays. Lines are made and written one after another on a worker, never in the way of a frame.
/// </summary>
public static class StatisticFiles
{
    const long FullBytes = 2 << 20;

    sealed class Writer : IDisposable
    {
        public readonly string Folder = Path.Combine(Device.DataFolder, "statistics");
        public Work Writing = Work.CompletedTask;
        bool hasComplained;

        public void Append(string name, string json)
        {
            string path = Path.Combine(Folder, name + ".jsonl");
            try
            {
                Directory.CreateDirectory(Folder);
                if (new FileInfo(path) is { Exists: true, Length: > FullBytes })
                    File.Move(path, Path.ChangeExtension(path, ".old.jsonl"), overwrite: true);
                // Line ends and tabs stand only between the members: those of texts are escaped.
                File.AppendAllText(path, string.Concat(json.Split('\n', '\t')) + "\n");
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                if (!hasComplained) Log.Warning("Statistics can't be written: " + error.Message);
                hasComplained = true;
            }
        }

        public void Dispose() => Writing.Wait();
    }

    static Writer Run => Host.Current.State<Writer>();

    /// <param name="json">Runs on the worker, so it may read only what no longer changes.</param>
    public static void Append(string name, Func<string> json)
    {
        var writer = Run;
        writer.Writing = writer.Writing.ContinueWith(_ => writer.Append(name, json()), TaskScheduler.Default);
    }

    /// <summary>Waits for what is still being written.</summary>
    public static string[] Read(string name)
    {
        Run.Writing.Wait();
        string path = Path.Combine(Run.Folder, name + ".jsonl");
        return File.Exists(path) ? File.ReadAllLines(path) : [];
    }
}
