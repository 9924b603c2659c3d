namespace ContentTool;

/// <summary>Files that appear whole or not at all: a game or a test may be reading while the content is built.</summary>
public static class SafeFile
{
    public static void Write(string path, Action<Stream> write)
    {
        string draft = $"{path}.{Environment.ProcessId}.new";
        using (var stream = File.Create(draft))
            write(stream);
        File.Move(draft, path, overwrite: true);
    }

    public static void Copy(string from, string to)
    {
        if (new FileInfo(to) is { Exists: true } old && new FileInfo(from) is var fresh
            && old.Length == fresh.Length && old.LastWriteTimeUtc == fresh.LastWriteTimeUtc)
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(to)!);
        string draft = $"{to}.{Environment.ProcessId}.new";
        File.Copy(from, draft, overwrite: true);
        File.SetLastWriteTimeUtc(draft, File.GetLastWriteTimeUtc(from));
        File.Move(draft, to, overwrite: true);
    }
}
