using System.Diagnostics.CodeAnalysis;
using Microsoft.Data.Sqlite;

namespace Glow;

/// <summary>
/// The player's stored values: whole numbers, fractions and texts under case-sensitive keys. They are read from memory;
/// <see cref="Save"/> writes what has changed to one table of a SQLite file, which outlives a kill at any moment.
/// Without a file they live as long as this object.
/// </summary>
public sealed class Preferences : IDisposable
{
    // Some keys are written without a Save; a kill may cost at most ten seconds of them.
    const double SecondsUntilSaved = 9;

    readonly Dictionary<string, object> values = [];
    readonly HashSet<string> changed = [];

    /// <summary>The changed keys that the file doesn't hold: one that goes again before the next save costs no write.</summary>
    readonly HashSet<string> added = [];
    readonly SqliteConnection? file;
    double unsavedSeconds;
    bool saveFailed;

    public Preferences() { }

    Preferences(SqliteConnection file)
    {
        this.file = file;
        // A write-ahead log with normal syncing loses nothing to a killed process, and a commit costs no wait for the disk.
        Run("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");
        Run("CREATE TABLE IF NOT EXISTS preferences (name TEXT PRIMARY KEY, value)");
        using var all = file.CreateCommand();
        all.CommandText = "SELECT name, value FROM preferences";
        using var rows = all.ExecuteReader();
        while (rows.Read())
        {
            values[rows.GetString(0)] = rows.GetValue(1) switch
            {
                long whole => unchecked((int)whole),
                double number => (float)number,
                var text => text.ToString()!,
            };
        }
    }

    /// <summary>
    /// Opens or begins the file. A damaged one is set aside under another name, and a new one is begun.
    /// One that can't be opened for another reason, such as a foreign lock, stays untouched, and this run's values are not kept.
    /// </summary>
    public static Preferences Open(string path)
    {
        try
        {
            return OpenFile(path);
        }
        catch (SqliteException error) when (error.SqliteErrorCode is 11 or 26) // damaged, or no database at all
        {
            Log.Error($"The preferences are damaged and start anew; the old file is kept as {SetAside(path)}: {error.Message}");
            return OpenFile(path);
        }
        catch (SqliteException error)
        {
            Log.Error($"The preferences can't be opened, this run is not saved: {error.Message}");
            return new Preferences();
        }
    }

    static Preferences OpenFile(string path)
    {
        var file =
            new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = 2 }.ToString());
        try
        {
            file.Open();
            return new Preferences(file);
        }
        catch
        {
            file.Dispose();
            throw;
        }
    }

    static string SetAside(string path)
    {
        int number = 1;
        while (File.Exists($"{path}.damaged-{number}")) number++;
        // The log belongs to the file: the new one must not find it.
        foreach (string part in (string[])["", "-wal", "-shm"])
        {
            if (File.Exists(path + part)) File.Move(path + part, $"{path}.damaged-{number}{part}");
        }
        return $"{path}.damaged-{number}";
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
        if (changed.Count > 0 && (unsavedSeconds += realSeconds) >= SecondsUntilSaved) Save();
    }

    /// <summary>Writes all changes in one step. What could not be written is kept and tried again.</summary>
    public void Save()
    {
        unsavedSeconds = 0;
        if (changed.Count == 0) return;
        try
        {
            if (file != null) WriteChanges(file);
            changed.Clear();
            added.Clear();
            saveFailed = false;
        }
        catch (SqliteException error)
        {
            if (!saveFailed) Log.Error($"The preferences could not be saved, trying again: {error.Message}");
            saveFailed = true;
        }
    }

    void WriteChanges(SqliteConnection file)
    {
        using var all = file.BeginTransaction();
        using SqliteCommand write = file.CreateCommand(), delete = file.CreateCommand();
        write.CommandText = "INSERT OR REPLACE INTO preferences VALUES ($name, $value)";
        delete.CommandText = "DELETE FROM preferences WHERE name = $name";
        foreach (string key in changed)
        {
            bool isPresent = values.TryGetValue(key, out object? value);
            var command = isPresent ? write : delete;
            command.Parameters.Clear();
            command.Parameters.AddWithValue("$name", key);
            if (isPresent) command.Parameters.AddWithValue("$value", value);
            command.ExecuteNonQuery();
        }
        all.Commit();
    }

    void Run(string sql)
    {
        using var command = file!.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    public void Dispose()
    {
        Save();
        file?.Dispose();
    }
}
