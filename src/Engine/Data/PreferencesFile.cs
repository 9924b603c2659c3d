using System.Runtime.InteropServices;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Glow;

/// <summary>
/// One table of a SQLite file. It is read wherever it lies, and written whenever that is possible: after each failure it is opened
/// anew, because by then the disk may have room again or another program may have let go of it.
/// </summary>
sealed class PreferencesFile(string path) : IDisposable
{
    SqliteConnection? open;

    /// <summary>The last attempt to write to it has succeeded.</summary>
    public bool IsWritable => open != null;

    /// <summary>How long it may wait for another program that holds the file.</summary>
    public int WaitMilliseconds { get; set; }

    /// <summary>A damaged file is set aside under another name; the next write begins a new one.</summary>
    /// <exception cref="IOException"/><exception cref="UnauthorizedAccessException"/>
    public Dictionary<string, object> Read()
    {
        try
        {
            open = Open();
            return ReadAll(open);
        }
        catch (SqliteException error) when (IsDamage(error))
        {
            SetAside(error);
            return [];
        }
        catch (SqliteException error)
        {
            Log.Error($"Nothing can be saved in {path}: {error.Message}");
            return ReadImage();
        }
    }

    /// <summary>All in one step. A damaged file is replaced by a new one.</summary>
    /// <exception cref="SqliteException"/><exception cref="IOException"/><exception cref="UnauthorizedAccessException"/>
    public void Write(Dictionary<string, object> values, IReadOnlyCollection<string> changed)
    {
        try
        {
            WriteOnce(values, changed);
        }
        catch (SqliteException error) when (IsDamage(error))
        {
            SetAside(error);
            WriteOnce(values, changed);
        }
    }

    void WriteOnce(Dictionary<string, object> values, IReadOnlyCollection<string> changed)
    {
        // An open file can be deleted, and then takes what is written to it with it.
        if (!File.Exists(path)) Dispose();
        bool isOpenedAnew = open == null;
        try
        {
            open ??= Open();
            Run(open, "BEGIN IMMEDIATE");
            // Whatever lies there by now, an empty file or an older one, gets all values.
            if (isOpenedAnew) Run(open, "DELETE FROM preferences");
            WriteKeys(open, values, isOpenedAnew ? values.Keys : changed);
            Run(open, "COMMIT");
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    static void WriteKeys(SqliteConnection file, Dictionary<string, object> values, IReadOnlyCollection<string> keys)
    {
        using SqliteCommand write = file.CreateCommand(), delete = file.CreateCommand();
        write.CommandText = "INSERT OR REPLACE INTO preferences VALUES ($name, $value)";
        delete.CommandText = "DELETE FROM preferences WHERE name = $name";
        foreach (string key in keys)
        {
            bool isPresent = values.TryGetValue(key, out object? value);
            var command = isPresent ? write : delete;
            command.Parameters.Clear();
            command.Parameters.AddWithValue("$name", key);
            if (isPresent) command.Parameters.AddWithValue("$value", value);
            command.ExecuteNonQuery();
        }
    }

    /// <summary>Succeeds only where it can also be written.</summary>
    SqliteConnection Open()
    {
        var file = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        try
        {
            file.Open();
            // A write-ahead log with normal syncing loses nothing to a killed process, and a commit costs no wait for the disk.
            Run(file, "PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");
            Run(file, "BEGIN IMMEDIATE; CREATE TABLE IF NOT EXISTS preferences (name TEXT PRIMARY KEY, value); COMMIT");
            return file;
        }
        catch
        {
            file.Dispose();
            throw;
        }
    }

    // A command of the library would wait for a locked file at least a second.
    void Run(SqliteConnection file, string sql)
    {
        raw.sqlite3_busy_timeout(file.Handle, WaitMilliseconds);
        SqliteException.ThrowExceptionForRC(raw.sqlite3_exec(file.Handle, sql), file.Handle);
    }

    static Dictionary<string, object> ReadAll(SqliteConnection file)
    {
        var values = new Dictionary<string, object>();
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
        return values;
    }

    Dictionary<string, object> ReadImage()
    {
        byte[] pages = DatabaseImage.Read(path);
        if (pages.Length == 0) return [];
        var pinned = GCHandle.Alloc(pages, GCHandleType.Pinned);
        try
        {
            using var memory = new SqliteConnection("Data Source=:memory:;Pooling=False");
            memory.Open();
            SqliteException.ThrowExceptionForRC(raw.sqlite3_deserialize(memory.Handle, "main", pinned.AddrOfPinnedObject(),
                pages.Length, pages.Length, raw.SQLITE_DESERIALIZE_READONLY), memory.Handle);
            return ReadAll(memory);
        }
        catch (SqliteException error) when (error.SqliteErrorCode == raw.SQLITE_ERROR)
        {
            return [];                                                 // begun on a full disk, and still without its table
        }
        finally
        {
            pinned.Free();
        }
    }

    static bool IsDamage(SqliteException error) => error.SqliteErrorCode is raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB;

    void SetAside(SqliteException damage)
    {
        Dispose();
        int number = 1;
        while (File.Exists($"{path}.damaged-{number}")) number++;
        // The log belongs to the file: the new one must not find it.
        foreach (string part in (string[])["", "-wal", "-shm"])
        {
            if (File.Exists(path + part)) File.Move(path + part, $"{path}.damaged-{number}{part}");
        }
        Log.Error($"{path} is damaged and begun anew; the old file is kept as {path}.damaged-{number}: {damage.Message}");
    }

    public void Dispose()
    {
        open?.Dispose();
        open = null;
    }
}
