using System.Collections;

namespace Glow.Tests;

public class RoutineTests
{
    Host host;
    Acting actor;
    readonly List<string> lines = [];

    [SetUp]
    public void Start()
    {
        host = Host.Headless();
        actor = new SceneObject("actor").Add<Acting>();
        host.Run();
        lines.Clear();
    }

    [TearDown] public void End() => host.Dispose();

    IEnumerator Steps(string name, params object?[] waits)
    {
        lines.Add(name + 0);
        for (int i = 0; i < waits.Length; i++)
        {
            yield return waits[i];
            lines.Add(name + (i + 1));
        }
    }

    string Read()
    {
        string text = string.Join(" ", lines);
        lines.Clear();
        return text;
    }

    [Test]
    public void The_first_part_runs_inside_the_call()
    {
        actor.StartRoutine(Steps("a", null, null));
        Assert.That(Read(), Is.EqualTo("a0"));
        host.Run();
        Assert.That(Read(), Is.EqualTo("a1"));
        host.Run(2);
        Assert.That(Read(), Is.EqualTo("a2"));
    }

    IEnumerator After(Wait wait)
    {
        yield return wait;
        lines.Add("done");
    }

    // The frame in which each wait ends, counted from the one that began it.
    [TestCase(0.0, 1)] [TestCase(0.5, 30)] [TestCase(0.1, 6)] [TestCase(0.101, 7)]
    public void A_time_wait_ends_in_the_first_frame_that_reaches_it(double seconds, int frames)
    {
        actor.StartRoutine(After(Wait.For(seconds)));
        host.Run(frames - 1);
        Assert.That(lines, Is.Empty);
        host.Run();
        Assert.That(Read(), Is.EqualTo("done"));
    }

    [Test]
    public void A_wait_that_is_kept_lasts_as_long_each_time_whatever_others_wait_for()
    {
        var tenth = Wait.For(0.1);
        actor.StartRoutine(Steps("a", tenth, tenth));
        actor.StartRoutine(Steps("b", Wait.For(600)));
        actor.StartRoutine(Steps("c", Wait.ForReal(0.1), tenth));
        Read();
        host.Run(5);
        Assert.That(Read(), Is.Empty);
        host.Run();
        Assert.That(Read(), Is.EqualTo("a1 c1"));
        host.Run(6);
        Assert.That(Read(), Is.EqualTo("a2 c2"));
    }

    [Test]
    public void Waiting_makes_no_garbage()
    {
        int rounds = 0;
        actor.StartRoutine(Endless());
        Assert.That(Garbage.Of(() => host.Run(60)), Is.Zero);
        Assert.That(rounds, Is.GreaterThan(10));

        IEnumerator Endless()
        {
            while (true)
            {
                yield return Wait.For(0.02);
                yield return Wait.ForReal(0.02);
                yield return Wait.Until(static () => true);
                rounds++;
            }
        }
    }

    [Test]
    public void Waiting_for_a_routine_goes_on_in_the_frame_of_its_end()
    {
        var first = actor.StartRoutine(Steps("a", [null]));
        actor.StartRoutine(Steps("b", first, first));
        var later = new SceneObject().Add<Acting>();
        var endless = later.StartRoutine(Steps("c", null, null, null, null, null, null));
        actor.StartRoutine(Steps("d", endless));
        Read();
        host.Run();
        Assert.That(Read(), Is.EqualTo("a1 b1 b2 c1"));
        actor.LateFrame = () => endless.Stop();
        host.Run();
        Assert.That(Read(), Is.EqualTo("c2 d1"), "stopped after the routines had their turn");
    }

    [Test]
    public void Routines_end_with_their_object_and_stay_ended()
    {
        host.Log.AllowError("is not active");
        var handle = actor.StartRoutine(Steps("a", null, null));
        actor.CallLater(() => lines.Add("call"), 0);
        actor.Enabled = false;
        host.Run();
        Assert.That(Read(), Is.EqualTo("a0 call a1"), "switching off the component alone ends nothing");
        actor.CallLater(() => lines.Add("call"), 0);
        actor.Owner.Active = false;
        Assert.That(handle.IsRunning, Is.False);
        actor.StartRoutine(Steps("b", [null]));
        actor.Owner.Active = true;
        host.Run(3);
        Assert.That(Read(), Is.Empty);
        actor.StartRoutine(Steps("c", [null]));
        handle.Stop();
        host.Run();
        Assert.That(Read(), Is.EqualTo("c0 c1"), "an old handle stops no stranger in its slot");
    }

    public enum Ending { Handle, StopAll, Inactive, ComponentGone, ObjectGone, SceneGone, HostGone }

    void Stop(Ending ending, RoutineHandle routine)
    {
        switch (ending)
        {
            case Ending.Handle: routine.Stop(); break;
            case Ending.StopAll: actor.StopAllRoutines(); break;
            case Ending.Inactive: actor.Owner.Active = false; break;
            case Ending.ComponentGone: Entity.DestroyNow(actor); break;
            case Ending.ObjectGone: Entity.Destroy(actor.Owner); break;
            case Ending.SceneGone: Stage.LoadScene("next"); break;
            case Ending.HostGone: host.Dispose(); break;
        }
    }

    [Test]
    public void However_a_routine_ends_its_inner_one_ends_first_and_both_clean_up([Values] Ending ending)
    {
        host.Stage.Add("next", static () => { });
        var routine = actor.StartRoutine(Outer(Inner()));
        host.Run();
        Stop(ending, routine);
        if (ending != Ending.HostGone) host.Run(3);
        Assert.That(Read(), Is.EqualTo("inner outer"));

        static IEnumerator Inner() { yield return Wait.For(1); }
    }

    [Test]
    public void A_routine_that_is_stopped_from_within_reaches_its_next_wait_and_cleans_up(
        [Values(Ending.Handle, Ending.StopAll, Ending.Inactive, Ending.ComponentGone)] Ending ending, [Values] bool atOnce)
    {
        RoutineHandle routine = default;
        routine = actor.StartRoutine(Outer(Inner()));
        host.Run(3);
        Assert.That(Read().Split(' '), Is.EquivalentTo(["stopped", "inner", "outer"]));

        IEnumerator Inner()
        {
            if (!atOnce) yield return null;
            Stop(ending, routine);
            lines.Add("stopped");
            yield return null;
            lines.Add("never");
        }
    }

    IEnumerator Outer(IEnumerator inner)
    {
        try
        {
            yield return null;
            yield return Cleaning(inner);
            lines.Add("never");
        }
        finally { lines.Add("outer"); }
    }

    IEnumerator Cleaning(IEnumerator steps)
    {
        try
        {
            while (steps.MoveNext()) yield return steps.Current;
        }
        finally { lines.Add("inner"); }
    }

    [Test]
    public void Nothing_begins_for_a_component_that_is_gone()
    {
        host.FailsOnErrors = false;
        actor.Ended = () =>
        {
            actor.StartRoutine(Steps("a", [null]));
            actor.CallLater(() => lines.Add("call"), 0);
        };
        Entity.Destroy(actor.Owner);
        host.Run(3);
        Assert.That(Read(), Is.Empty);
        Assert.That(host.Log.UnexpectedErrors, Has.Count.EqualTo(2));
    }

    [Test]
    public void Scaled_time_stands_still_and_runs_ten_frames_a_step()
    {
        int frames = 0;
        double longest = 0, real = Clock.Real, scaled = Clock.Scaled;
        actor.Frame = () =>
        {
            frames++;
            longest = Math.Max(longest, Clock.ScaledDelta);
        };
        Clock.Scale = 10;
        host.Run(6);
        Assert.That((frames, longest), Is.EqualTo((60, ClockState.Step)));
        Assert.That(Clock.Real - real, Is.EqualTo(0.1).Within(1e-9));
        Assert.That(Clock.Scaled - scaled, Is.EqualTo(1).Within(1e-9));
        Clock.Scale = 0;
        actor.StartRoutine(After(Wait.For(0.01)));
        host.Run(60);
        Assert.That(lines, Is.Empty);
        Assert.That(frames, Is.EqualTo(120), "frame hooks go on");
    }

    [Test]
    public void Delayed_calls_come_in_order_of_their_time_and_can_be_cancelled()
    {
        void Never() => lines.Add("never");
        actor.CallLater(() => lines.Add("second"), 0.05f);
        actor.CallLater(() => lines.Add("first"), 0.02f);
        actor.CallLater(Never, 0.01f);
        actor.CallLater(Never, 0.03f);
        actor.CancelCalls(Never);
        host.Run(10);
        Assert.That(Read(), Is.EqualTo("first second"));
    }
}
