namespace Mirelglow.Tests;

/// <summary>
/// The seeds of random histories: as many as a test wants, or those of the environment's HISTORIES, such as 60 for the first sixty or
/// 101-400.
/// </summary>
static class Histories
{
    public static IEnumerable<int> Seeds(int usual)
    {
        int[] range = [.. (Environment.GetEnvironmentVariable("HISTORIES") ?? $"{usual}").Split('-').Select(int.Parse)];
        return range is [var first, var last] ? Enumerable.Range(first, last - first + 1) : Enumerable.Range(1, range[0]);
    }
}
