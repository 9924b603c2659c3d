namespace Glow;

/// <summary>Facts about the machine and its services.</summary>
public static class Device
{
    static DeviceFacts Facts => Host.Current.Device;

    public static PlatformKind Platform => Facts.Platform;
    public static string PlatformName => Facts.PlatformName;

    /// <summary>The plain English name, such as "Chinese".</summary>
    public static string SystemLanguage => Facts.SystemLanguage;
    public static string Model => Facts.Model;
    public static string Name => Facts.Name;
    public static string Processor => Facts.Processor;
    public static string Graphics => Facts.Graphics;
    public static string SystemName => Facts.SystemName;

    /// <summary>The user's data directory for this game.</summary>
    public static string DataFolder => Facts.DataFolder;

    public static string Clipboard { get => Facts.Services.Clipboard; set => Facts.Services.Clipboard = value; }

    /// <summary>Opens http, https and mailto addresses. False when nothing answers: take another way then.</summary>
    public static bool Open(string address) => Facts.Services.Open(address);
}

public enum PlatformKind { Linux, Windows, Mac, Android, IPhone }

/// <summary>Filled by the window at the start; tests set what they need.</summary>
public sealed class DeviceFacts
{
    public PlatformKind Platform { get; set; } =
        OperatingSystem.IsWindows() ? PlatformKind.Windows : OperatingSystem.IsMacOS() ? PlatformKind.Mac : PlatformKind.Linux;
    public string PlatformName { get; set; } = "unknown";
    public string SystemLanguage { get; set; } = "English";
    public string Model { get; set; } = "unknown";
    public string Name { get; set; } = "unknown";
    public string Processor { get; set; } = "unknown";
    public string Graphics { get; set; } = "unknown";
    public string SystemName { get; set; } = "unknown";
    public string DataFolder { get; set; } = "";
    public IDeviceServices Services { get; set; } = new NoServices();

    sealed class NoServices : IDeviceServices
    {
        public string Clipboard { get; set; } = "";
        public bool Open(string address) => false;
    }
}

/// <summary>What only the desktop can do; the window supplies it.</summary>
public interface IDeviceServices
{
    string Clipboard { get; set; }
    bool Open(string address);
}
