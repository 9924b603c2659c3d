using System.Text;

namespace Mirelglow.Backend;

/// <summary>Files that only their user can read, from their first byte on. Windows gives a user's folders such rights by itself.</summary>
public static class PrivateFiles
{
    const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    public static void CreateFolder(string folder)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(folder);
        else Directory.CreateDirectory(folder, OwnerOnly | UnixFileMode.UserExecute);
    }

    /// <summary>Whoever looks, at whatever moment, finds the whole text or none of it.</summary>
    public static void Write(string file, string text)
    {
        string draft = $"{file}.{Environment.ProcessId}.new";
        try
        {
            using (var stream = Open(draft, FileMode.Create))
            {
                stream.Write(Encoding.UTF8.GetBytes(text));
                stream.Flush(flushToDisk: true);
            }
            File.Move(draft, file, overwrite: true);
        }
        catch
        {
            File.Delete(draft);
            throw;
        }
    }

    /// <summary>Begins an empty file where there is none.</summary>
    internal static void Touch(string file)
    {
        if (!File.Exists(file)) Open(file, FileMode.OpenOrCreate).Dispose();
    }

    static FileStream Open(string file, FileMode mode)
    {
        var options = new FileStreamOptions { Mode = mode, Access = FileAccess.Write, Share = FileShare.ReadWrite };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = OwnerOnly;
        return new FileStream(file, options);
    }
}
