namespace Mirelglow.Tests;

public class LoggerTests
{
    [Test]
    public void The_log_remembers_the_last_messages_once()
    {
        using var host = Host.Headless();
        host.FailsOnErrors = false;
        foreach (string text in "a a b a".Split(' ')) Logger.LogError(text);
        Assert.That(Logger.errors.Select(error => error.Message), Is.EqualTo(new[] { "a", "b", "a" }));
        for (int i = 0; i < 20; i++) Logger.d("d" + i);
        Assert.That((Logger.errors.Count, Logger.errors[^1]), Is.EqualTo((11, new ErrorWithKind("d19", ErrorKind.Warning))));
    }
}
