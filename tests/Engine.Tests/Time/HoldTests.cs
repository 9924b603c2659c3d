using System.Collections;

namespace Glow.Tests;

/// <summary>A hold ends with whoever took it, however that ends.</summary>
public class HoldTests
{
    Host host;
    Acting actor;
    readonly Holds falls = new("falls");

    [SetUp]
    public void Start()
    {
        host = Host.Headless();
        actor = new SceneObject("actor").Add<Acting>();
        host.Run();
    }

    [TearDown] public void End() => host.Dispose();

    IEnumerator HoldFor(int frames, bool fails)
    {
        using var hold = falls.Hold(actor);
        for (int i = 0; i < frames; i++) yield return null;
        if (fails) throw new InvalidOperationException("on purpose");
    }

    static TestCaseData Case(string name, Action<HoldTests> end) => new TestCaseData(end).SetArgDisplayNames(name);

    static IEnumerable<TestCaseData> Ends()
    {
        yield return Case("its routine ends", static test => test.host.Run(5));
        yield return Case("the routine is stopped", static test => test.actor.StopAllRoutines());
        yield return Case("the object rests", static test => test.actor.Owner.Active = false);
        yield return Case("the object is destroyed", static test => Entity.Destroy(test.actor.Owner));
        yield return Case("the scene goes", static test => test.host.World.RemoveScene());
        yield return Case("all are told to let go", static test => test.falls.LetAllGo());
    }

    [TestCaseSource(nameof(Ends))]
    public void A_hold_ends_when(Action<HoldTests> end)
    {
        actor.StartRoutine(HoldFor(3, fails: false));
        var second = falls.Hold(actor);
        Assert.That((falls.Count, falls.IsHeldBy(actor)), Is.EqualTo((2, true)));
        end(this);
        host.Run();
        second.Dispose();
        second.Dispose();
        Assert.That(falls.Any, Is.False, falls.ToString());
        using var other = falls.Hold(null);
        second.Dispose();
        Assert.That(falls.Count, Is.EqualTo(1), "an old hold must not end a stranger's");
    }

    [Test]
    public void A_routine_that_fails_lets_go()
    {
        host.FailsOnErrors = false;
        actor.StartRoutine(HoldFor(1, fails: true));
        host.Run(2);
        Assert.That(falls.Any, Is.False);
    }

    [Test]
    public void Who_holds_the_whole_holds_its_parts_and_counting_never_goes_below_zero()
    {
        Holds whole = new("board"), part = new("falls", whole);
        part.LetGo();
        using (whole.Hold(actor)) Assert.That((part.Any, part.IsHeldBy(actor)), Is.EqualTo((true, false)));
        part.Hold(null);
        part.Hold(actor);
        part.LetGo();
        part.LetGo();
        Assert.That(part.ToString(), Is.EqualTo("falls held by actor (Acting)"));
    }

    [Test]
    public void Holding_again_and_again_makes_no_garbage()
    {
        Assert.That(Garbage.Of(() => falls.Hold(actor).Dispose()), Is.Zero);
    }
}
