using Microsoft.Data.Sqlite;

namespace Mirelglow.Backend;

/// <summary>The server's SQLite file. Statements name their values $1, $2 and so on. One thread at a time.</summary>
sealed class Database : IDisposable
{
    public const string FileName = "server.db";

    // Folding the write-ahead log into the file waits for the disk, so another thread does it. A log that is never at rest can't
    // begin anew that way: at so many pages a step does the little that is left.
    const int StepsBetweenFolds = 256, LongestLog = 16_000;

    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> prepared = [];
    readonly bool hasFile;
    Task folding = Task.CompletedTask;
    long steps;

    /// <param name="file">None: all is kept in memory, as long as this object lives.</param>
    public Database(string? file)
    {
        hasFile = file != null;
        connection = new SqliteConnection($"Data Source=\"{file?.Replace("\"", "\"\"") ?? ":memory:"}\";Pooling=False;Default Timeout=5");
        try
        {
            if (file != null) PrivateFiles.Touch(file);
            connection.Open();
            // With a write-ahead log a commit outlives a kill at any moment, and still doesn't wait for the disk.
            Define($"""
                PRAGMA journal_mode = WAL;
                PRAGMA synchronous = NORMAL;
                PRAGMA wal_autocheckpoint = {LongestLog};
                PRAGMA foreign_keys = ON
                """);
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    /// <summary>Damaged, or no database at all.</summary>
    public static bool IsDamage(Exception? error) => error is SqliteException { SqliteErrorCode: 11 or 26 };

    /// <summary>Runs statements that are needed only once, such as those that make tables.</summary>
    public void Define(string sql)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    /// <summary>All of the work is kept, or after an exception nothing.</summary>
    public T InOneStep<T>(Func<T> work)
    {
        Run("BEGIN IMMEDIATE");
        try
        {
            var result = work();
            Run("COMMIT");
            if (hasFile && ++steps % StepsBetweenFolds == 0 && folding.IsCompleted)
                folding = Task.Factory.StartNew(Fold, TaskCreationOptions.LongRunning);
            return result;
        }
        catch
        {
            // After some failures, such as a full disk, SQLite has gone back by itself.
            if (SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0) Run("ROLLBACK");
            throw;
        }
    }

    void Fold()
    {
        try
        {
            using var second = new SqliteConnection(connection.ConnectionString);
            second.Open();
            using var command = new SqliteCommand("PRAGMA wal_checkpoint(PASSIVE)", second);
            command.ExecuteNonQuery();
        }
        catch (SqliteException)
        {
            // The log keeps everything meanwhile, and a fault that lasts is met and reported by a step.
        }
    }

    /// <summary>Answers how many rows it changed.</summary>
    public int Run(string sql, params ReadOnlySpan<object?> values) => Command(sql, values).ExecuteNonQuery();

    /// <summary>The first value of the first row; none without one.</summary>
    public long? Number(string sql, params ReadOnlySpan<object?> values) => Command(sql, values).ExecuteScalar() as long?;

    /// <inheritdoc cref="Number"/>
    public string? Text(string sql, params ReadOnlySpan<object?> values) => Command(sql, values).ExecuteScalar() as string;

    public T? First<T>(Func<SqliteDataReader, T> read, string sql, params ReadOnlySpan<object?> values) where T : class
    {
        using var rows = Command(sql, values).ExecuteReader();
        return rows.Read() ? read(rows) : null;
    }

    public List<T> All<T>(Func<SqliteDataReader, T> read, string sql, params ReadOnlySpan<object?> values)
    {
        using var rows = Command(sql, values).ExecuteReader();
        var all = new List<T>();
        while (rows.Read()) all.Add(read(rows));
        return all;
    }

    SqliteCommand Command(string sql, ReadOnlySpan<object?> values)
    {
        if (!prepared.TryGetValue(sql, out var command))
        {
            prepared[sql] = command = connection.CreateCommand();
            command.CommandText = sql;
            for (int i = 1; i <= values.Length; i++) command.Parameters.Add(new SqliteParameter { ParameterName = "$" + i });
        }
        for (int i = 0; i < values.Length; i++) command.Parameters[i].Value = values[i] ?? DBNull.Value;
        return command;
    }

    public void Dispose()
    {
        folding.Wait();
        foreach (var command in prepared.Values) command.Dispose();
        connection.Dispose();
    }
}
