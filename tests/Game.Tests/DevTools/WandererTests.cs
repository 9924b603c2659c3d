namespace Mirelglow.Tests;

/// <summary>Five minutes of a player without a plan. Longer walks are the game's own --wander.</summary>
[Category(global::Setup.WithStory)]
public class WandererTests
{
    [TestCase("--seed 1")]
    [TestCase("--seed 2 --reached 30")]
    public void Nothing_breaks_and_there_is_always_a_way_on(string start)
    {
        Assert.That(StartOptions.TryRead($"--wander 18000 {start}".Split(' '), out var options, out _));
        var report = new StringWriter();
        Assert.That(Wanderer.Walk(options, report), report.ToString);
    }
}
