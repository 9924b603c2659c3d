using System.Globalization;
using System.Text;

namespace Glow;

/// <summary>
/// The messages of the last runs, for whoever looks into a fault. A full file makes way for a new one and is kept as ".old",
/// so the two never take much more than twice the limit. Any thread may write.
/// </summary>
public sealed class LogFile(string path, long mostBytes = 1 << 20) : IDisposable
{
    readonly Lock gate = new();
    FileStream? file;
    bool isClosed;

    /// <summary>The line is with the system when this returns: the last ones before a crash are the ones that count.</summary>
    public void Write(string line)
    {
        byte[] bytes =
            Encoding.UTF8.GetBytes(string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:yyyy-MM-dd HH:mm:ss.fff} {line}\n"));
        lock (gate)
        {
            if (isClosed) return;
            try
            {
                file ??= Open();
                if (file.Position + bytes.Length > mostBytes) file = BeginAnew(file);
                file.Write(bytes, 0, (int)Math.Min(bytes.Length, mostBytes));
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                isClosed = true;                                       // a full disk must not end the game
            }
        }
    }

    public void Dispose()
    {
        lock (gate)
        {
            isClosed = true;
            file?.Dispose();
        }
    }

    FileStream Open() => new(path, FileMode.Append, FileAccess.Write, FileShare.Read, bufferSize: 0);

    FileStream BeginAnew(FileStream full)
    {
        full.Dispose();
        File.Move(path, Path.ChangeExtension(path, ".old" + Path.GetExtension(path)), overwrite: true);
        return Open();
    }
}
