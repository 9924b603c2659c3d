namespace Glow;

public enum PlatformKind { Linux, Windows, MacOS, Android, IOS }

/// <summary>True values where the machine tells them, "unknown" where it does not.</summary>
public sealed record DeviceFacts
{
    public const string Unknown = "unknown";

    public PlatformKind Kind { get; init; }
    public string PlatformName { get; init; } = Unknown;
    public string SystemName { get; init; } = Unknown;
    public string Model { get; init; } = Unknown;
    public string Name { get; init; } = Unknown;
    public string Processor { get; init; } = Unknown;
    public int ProcessorCount { get; init; } = 1;
    public int MemoryMegabytes { get; init; }
    public string Graphics { get; init; } = Unknown;
}
