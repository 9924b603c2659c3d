namespace Glow;

/// <summary>Another running copy of the game has the folder.</summary>
public sealed class FolderInUseException(string path) : Exception(path);

/// <summary>The folder for the player's data can't be made, or what lies there can't be read.</summary>
public sealed class UnreadableDataException(string reason) : Exception(reason);

/// <summary>
/// Where a run keeps its files. Only one run has a folder at a time: each reads the saves once, so of two the last to write would
/// undo the other's play.
/// </summary>
public sealed class DataFolder : IDisposable
{
    /// <summary>None for a folder that goes with the run.</summary>
    readonly string? name;
    /// <summary>None where nothing can be written, and so nothing overwritten.</summary>
    FileStream? held;

    DataFolder(string path, string? name) => (Path, this.name) = (path, name);

    public string Path { get; }
    string Lock => PathOf("lock");

    /// <summary>The user's folder of this name. The system frees it when the program ends, however it ends.</summary>
    /// <exception cref="FolderInUseException"/><exception cref="UnreadableDataException"/>
    public static DataFolder Take(string name)
    {
        var folder = new DataFolder(SystemFacts.DataFolder(name), name);
        folder.Hold();
        return folder;
    }

    /// <exception cref="FolderInUseException"/>
    void Hold()
    {
        try
        {
            held = File.Open(Lock, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (IOException error) when (IsHeldByAnother(error))
        {
            throw new FolderInUseException(Path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }

    /// <summary>
    /// Before each save: whoever deletes the folder while the game runs gets it back as it was, closed to others and held by this run.
    /// </summary>
    public void Renew()
    {
        if (held == null || File.Exists(Lock)) return;
        try
        {
            SystemFacts.DataFolder(name!);
            held.Dispose();
            Hold();
        }
        catch (Exception error) when (error is UnreadableDataException or FolderInUseException)
        {
            // The save tells of it when it fails too, and this comes again before the next.
        }
    }

    /// <summary>An empty folder that goes with the run.</summary>
    public static DataFolder Temporary() => new(Directory.CreateTempSubdirectory("glow-").FullName, null);

    public string PathOf(string file) => System.IO.Path.Combine(Path, file);

    public void Dispose()
    {
        held?.Dispose();
        if (name == null && Directory.Exists(Path)) Directory.Delete(Path, recursive: true);
    }

    // The system's own number of the error stands in the low bits.
    static bool IsHeldByAnother(IOException error) =>
        (error.HResult & 0xFFFF) == (OperatingSystem.IsWindows() ? 32 : OperatingSystem.IsMacOS() ? 35 : 11);
}
