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
    readonly FileStream? held;
    readonly bool isTemporary;

    DataFolder(string path, FileStream? held, bool isTemporary)
    {
        Path = path;
        this.held = held;
        this.isTemporary = isTemporary;
    }

    public string Path { get; }

    /// <summary>The user's folder of this name. The system frees it when the program ends, however it ends.</summary>
    /// <exception cref="FolderInUseException"/><exception cref="UnreadableDataException"/>
    public static DataFolder Take(string name)
    {
        string path = SystemFacts.DataFolder(name);
        try
        {
            return new(path,
                File.Open(System.IO.Path.Combine(path, "lock"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None), false);
        }
        catch (IOException error) when (IsHeldByAnother(error))
        {
            throw new FolderInUseException(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return new(path, null, false);                             // nothing can be written here, so nothing overwritten
        }
    }

    /// <summary>An empty folder that goes with the run.</summary>
    public static DataFolder Temporary() => new(Directory.CreateTempSubdirectory("glow-").FullName, null, true);

    public string PathOf(string file) => System.IO.Path.Combine(Path, file);

    public void Dispose()
    {
        held?.Dispose();
        if (isTemporary && Directory.Exists(Path)) Directory.Delete(Path, recursive: true);
    }

    // The system's own number of the error stands in the low bits.
    static bool IsHeldByAnother(IOException error) =>
        (error.HResult & 0xFFFF) == (OperatingSystem.IsWindows() ? 32 : OperatingSystem.IsMacOS() ? 35 : 11);
}
