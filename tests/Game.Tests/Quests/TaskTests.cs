namespace Mirelglow.Tests;

public class TaskTests
{
    sealed class Oven(int seconds, List<string> log) : TaskProcess(seconds)
    {
        public override void OnContinue() => log.Add("bakes");
        public override void OnDone() => log.Add("done");
    }

    [Test]
    public void Tasks_run_by_the_clock_side_by_side_or_in_turn()
    {
        using var host = Host.Headless();
        var (manager, log) = (new TaskManager(), new List<string>());
        manager.Add(new Oven(0, log));
        manager.Run();
        Assert.That((log, manager.Count), Is.EqualTo((new List<string> { "done" }, 0)));

        manager.Add(new Oven(10, log));
        manager.Add(new TaskSequence(new TaskWait(5), new TaskWait(5)));
        manager.Add(new TaskParallel(new TaskWait(5), new TaskWait(20)));
        var counts = new List<int>();
        foreach (int seconds in (int[])[0, 5, 0, 5, 10])
        {
            host.SetUtc(Clock.UtcNow.AddSeconds(seconds));
            manager.Run();
            counts.Add(manager.Count);
        }
        // Both waits of the sequence began together, and each ends in a step of its own.
        Assert.That(counts, Is.EqualTo(new[] { 3, 3, 2, 1, 0 }));
        Assert.That(log, Is.EqualTo(new[] { "done", "bakes", "bakes", "bakes", "done" }));
    }

    [Test]
    public void Saved_tasks_go_on_and_unknown_ones_are_left_out()
    {
        using var host = Host.Headless();
        host.Log.AllowError("Unknown type hint TaskOfTomorrow");
        string text = new TaskSequence(new TaskWait(10), new TaskQuestConditionProduce(EQuestType.MirelBook, 1)).Serialize();
        var sequence = (TaskSequence)Task.Deserialize(text)!;
        Assert.That((sequence.Serialize(), sequence.Run()), Is.EqualTo((text, TaskResult.CONTINUE)));
        host.SetUtc(Clock.UtcNow.AddSeconds(10));
        Assert.That((sequence.Run(), sequence.tasks!.Count), Is.EqualTo((TaskResult.CONTINUE, 1)));

        var group = (TaskParallel)Task.Deserialize(
            """{"_t":"TaskParallel","tasks":[{"_t":"TaskOfTomorrow"},null,{"_t":"GameEventSlotUsed"},{"_t":"TaskWait"}]}""")!;
        Assert.That(group.tasks, Has.Count.EqualTo(1));
        Assert.That((group.Run(), Task.Deserialize("""{"_t":"GameEventSlotUsed"}""")), Is.EqualTo((TaskResult.DONE, (Task?)null)));
    }
}
