namespace Glow.Tests;

public class LogBookTests
{
    [Test]
    public void Listeners_hear_every_message_once_on_the_main_thread_and_never_their_own()
    {
        var log = new LogBook(TextWriter.Null);
        var heard = new List<(string, LogKind, bool)>();
        int main = Environment.CurrentManagedThreadId;
        log.Written += message =>
        {
            heard.Add((message.Text, message.Kind, message.Stack.Contains(nameof(LogBookTests)) && Environment.CurrentManagedThreadId == main));
            log.Write(LogKind.Error, "from the listener");
        };
        log.Write(LogKind.Warning, "here");
        var worker = new Thread(() => log.Write(LogKind.Error, "there"));
        worker.Start();
        worker.Join();
        Assert.That(heard, Has.Count.EqualTo(1));
        log.Deliver();
        Assert.That(heard, Is.EqualTo(new[] { ("here", LogKind.Warning, true), ("there", LogKind.Error, true) }));

        log.AllowError("listener");
        Assert.That(log.UnexpectedErrors.Select(error => error.Text), Is.EqualTo(new[] { "there" }));
    }
}
