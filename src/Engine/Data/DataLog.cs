namespace Glow;

/// <summary>Where this folder's errors go. The running host leads them to its log.</summary>
public static class DataLog
{
    public static Action<string> Error { get; set; } = message => Console.Error.WriteLine(message);
    public static Action<string> Info { get; set; } = message => Console.Out.WriteLine(message);
}
