using System.Diagnostics.CodeAnalysis;
using Microsoft.Data.Sqlite;

namespace Glow;

/// <summary>
/// The player's stored values: whole numbers, fractions and texts under case-sensitive keys. They live in memory, and
/// <see cref="Save"/> writes what has changed to a file, which outlives a kill at any moment. While that can't be written the values
/// are kept and tried again; without a file they live as long as this object.
/// </summary>
public sealed class Preferences : IDisposable
{
    // Some keys are written without a Save; a kill may cost at most ten seconds of them.
    const double SecondsUntilSaved = 9, SecondsUntilTriedAgain = 1;
    // Backups and virus scanners soon let go of a file. It is waited for only where no frame is held up.
    const double SecondsOfPatience = 3;
    const int MostWaitMilliseconds = 500;

    readonly Dictionary<string, object> values = [];
    readonly HashSet<string> changed = [];

    /// <summary>The changed keys that the file doesn't hold: one that goes again before the next save costs no write.</summary>
    readonly HashSet<string> added = [];
    readonly PreferencesFile? file;
    double unsavedSeconds, failingSeconds;

    public Preferences() { }

    Preferences(PreferencesFile file) => (this.file, values) = (file, file.Read());

    /// <summary>Comes before each save: who keeps values in a form of its own brings them now, so that all go in one step.</summary>
    public event Action? Saving;

    /// <summary>False when for some seconds the disk has been full or read-only, or another program has held the file.</summary>
    public bool CanSave => failingSeconds < SecondsOfPatience;

    bool IsFailing => file is { IsWritable: false };

    /// <summary>Opens or begins the file.</summary>
    /// <exception cref="UnreadableDataException">There is one, but it can't be read.</exception>
    public static Preferences Open(string path)
    {
        try
        {
            var file = new PreferencesFile(path) { WaitMilliseconds = MostWaitMilliseconds };
            var store = new Preferences(file);
            file.WaitMilliseconds = 0;
            return store;
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            throw new UnreadableDataException(error.Message);
        }
    }

    /// <summary>The default is given back when the key is absent or holds another kind of value.</summary>
    public int Get(string key, int absent) => values.GetValueOrDefault(key) is int value ? value : absent;
    public float Get(string key, float absent) => values.GetValueOrDefault(key) is float value ? value : absent;

    [return: NotNullIfNotNull(nameof(absent))]
    public string? Get(string key, string? absent) => values.GetValueOrDefault(key) as string ?? absent;

    public void Set(string key, int value) => Put(key, value);
    public void Set(string key, float value) => Put(key, value);

    /// <summary>An empty text is a value; none removes the key.</summary>
    public void Set(string key, string? value)
    {
        if (value == null) Delete(key);
        else Put(key, value);
    }

    public bool Has(string key) => values.ContainsKey(key);

    public void Delete(string key)
    {
        if (!values.Remove(key)) return;
        if (added.Remove(key)) changed.Remove(key);
        else changed.Add(key);
    }

    void Put(string key, object value)
    {
        if (values.TryGetValue(key, out object? present) && present.Equals(value)) return;
        values[key] = value;
        if (changed.Add(key) && present == null) added.Add(key);
    }

    /// <summary>Once per frame, with the real seconds since the last call: saves what has waited long enough.</summary>
    public void Tick(double realSeconds)
    {
        failingSeconds = IsFailing ? failingSeconds + realSeconds : 0;
        if (changed.Count == 0 && !IsFailing) return;
        unsavedSeconds += realSeconds;
        if (unsavedSeconds >= (IsFailing ? SecondsUntilTriedAgain : SecondsUntilSaved)) Save();
    }

    /// <summary>Writes all changes in one step. What could not be written is kept and tried again.</summary>
    public void Save()
    {
        unsavedSeconds = 0;
        Saving?.Invoke();
        if (changed.Count == 0 && !IsFailing) return;
        bool wasFailing = IsFailing;
        try
        {
            file?.Write(values, changed);
            changed.Clear();
            added.Clear();
            if (wasFailing) Log.Info("The preferences can be saved again.");
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            if (!wasFailing) Log.Error($"The preferences could not be saved, trying again: {error.Message}");
        }
    }

    public void Dispose()
    {
        file?.WaitMilliseconds = MostWaitMilliseconds;
        Save();
        file?.Dispose();
    }
}
