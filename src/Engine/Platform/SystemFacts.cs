using System.Runtime.InteropServices;

namespace Glow;

/// <summary>What the system tells about itself without a window.</summary>
static class SystemFacts
{
    public static DeviceFacts Read(string graphics) => new()
    {
        Kind = OperatingSystem.IsWindows() ? PlatformKind.Windows : OperatingSystem.IsMacOS() ? PlatformKind.MacOS : PlatformKind.Linux,
        PlatformName = OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "macOS" : "Linux",
        SystemName = RuntimeInformation.OSDescription,
        Model = FirstLine("/sys/class/dmi/id/product_name"),
        Name = Environment.MachineName is { Length: > 0 } name ? name : DeviceFacts.Unknown,
        Processor = ProcessorName(),
        ProcessorCount = Environment.ProcessorCount,
        MemoryMegabytes = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20),
        Graphics = graphics,
    };

    /// <exception cref="UnreadableDataException"/>
    public static string DataFolder(string game)
    {
        string path;
        try
        {
            string home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);
            // A user without a home, as services are, still gets a place that is written to.
            path = Directory.CreateDirectory(Path.Combine(home == "" ? Path.GetTempPath() : home, game)).FullName;
            Directory.GetFiles(path);                                  // another user's may be closed to us
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new UnreadableDataException(error.Message);
        }
        // It holds what the player logs in with, and the player may have made it, to put settings there.
        try
        {
            if (!OperatingSystem.IsWindows())
                File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        }
        // A disk that knows no rights, or is read only.
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
        return path;
    }

    static string ProcessorName()
    {
        const string CpuInfo = "/proc/cpuinfo";
        if (!File.Exists(CpuInfo)) return RuntimeInformation.ProcessArchitecture.ToString();
        foreach (string line in File.ReadLines(CpuInfo))
            if (line.StartsWith("model name", StringComparison.Ordinal)) return line[(line.IndexOf(':') + 1)..].Trim();
        return RuntimeInformation.ProcessArchitecture.ToString();
    }

    static string FirstLine(string file)
    {
        try { return File.ReadLines(file).FirstOrDefault(line => line.Trim() != "")?.Trim() ?? DeviceFacts.Unknown; }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return DeviceFacts.Unknown; }
    }
}
