/*
 * Checks how LogBook hands messages to its listeners and how LogFile limits what it keeps on disk.
 * The first test logs from the main thread, from a worker and from inside a listener; the second
 * lets five runs in turn write to the same file.
 */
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
            heard.Add(
                (message.Text, message.Kind, message.Stack.Contains(nameof(LogBookTests)) && Environment.CurrentManagedThreadId == main));
            // If this message came back to its own listener, the two would call each other without
            // end.
            log.Write(LogKind.Error, "from the listener");
        };
        log.Write(LogKind.Assertion, "here");
        var worker = new Thread(() => log.Write(LogKind.Error, "there"));
        worker.Start();
        worker.Join();
        // The worker has finished, yet its message waits until the main thread calls Deliver.
        Assert.That(heard, Has.Count.EqualTo(1));
        log.Deliver();
        Assert.That(heard, Is.EqualTo(new[] { ("here", LogKind.Assertion, true), ("there", LogKind.Error, true) }));

        // Takes out the messages whose text contains "listener"; the assertion counts as an error
        // like the other.
        log.AllowError("listener");
        Assert.That(log.UnexpectedErrors.Select(error => error.Text), Is.EqualTo(new[] { "here", "there" }));
    }

    [Test]
    public void The_file_keeps_the_last_lines_of_all_runs_within_its_limit()
    {
        using var folder = DataFolder.Temporary();
        // A run writes at least 290 bytes, so five exceed the 1000 of one file, and the older
        // lines move to log.old.txt.
        for (int run = 0; run < 5; run++)
        {
            using var log = new LogFile(folder.PathOf("log.txt"), mostBytes: 1000);
            for (int line = 0; line < 20; line++) log.Write($"run {run}, line {line}");
        }
        Assert.That(new DirectoryInfo(folder.Path).GetFiles().Select(file => file.Length), Has.Exactly(2).Items.And.All.AtMost(1000));
        Assert.That(File.ReadAllText(folder.PathOf("log.old.txt")) + File.ReadAllText(folder.PathOf("log.txt")),
            Does.Contain("run 3, line 19").And.EndWith("run 4, line 19\n"));
    }
}
