namespace Glow.Tests;

/// <summary>The tests run in the test runner. Started by hand, this program is the victim that a test kills.</summary>
static class Program
{
    static void Main(string[] arguments)
    {
        if (arguments is ["write-preferences", var path]) PreferencesTests.WriteUntilKilled(path);
    }
}
