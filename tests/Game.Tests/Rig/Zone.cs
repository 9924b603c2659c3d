namespace Mirelglow.Tests;

/// <summary>
/// Where the device is: its local time follows, until this is disposed of. So does that of the whole process: such tests are
/// <see cref="NonParallelizableAttribute"/>.
/// </summary>
sealed class Zone : IDisposable
{
    readonly string? own = Environment.GetEnvironmentVariable("TZ");

    public Zone(string name) => MoveTo(name);

    public void MoveTo(string? name)
    {
        Environment.SetEnvironmentVariable("TZ", name);
        TimeZoneInfo.ClearCachedData();
    }

    public void Dispose() => MoveTo(own);
}
