namespace Engine.Tests.Data;

/// <summary>Collects the error lines of the data classes while it lives.</summary>
sealed class CaughtErrors : IDisposable
{
    readonly Action<string> before = DataLog.Error;
    public List<string> Lines { get; } = [];
    public CaughtErrors() => DataLog.Error = Lines.Add;
    public void Dispose() => DataLog.Error = before;
}
