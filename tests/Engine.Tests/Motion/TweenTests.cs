/*
 * Checks the three ways in which values move over time: Tween components begun on an object,
 * ValueTween motions started in code, and the easings and curves that shape them. Tests start a
 * motion on the shared box, run frames of a sixtieth of a second and compare where it stands. A
 * motion's first frame shows its start, so half a second takes 31 frames to its end.
 */
using System.Numerics;

namespace Glow.Tests;

public class TweenTests
{
    Host host;
    SceneObject box;

    [SetUp]
    public void Start()
    {
        host = Host.Headless();
        box = new SceneObject("box");
    }

    [TearDown] public void End() => host.Dispose();

    /// <summary>
    /// The values can be worked out: 1 - cos 45° = 0.29289, sin 45° = 0.70711, and (1 - cos 45°) /
    /// 2 = 0.14645. Methods 5 and 7 mirror 4 and 6, so 7 at 0.25 gives 1 - 1.125 = -0.125. Times
    /// outside 0 to 1 count as the nearer end.
    /// </summary>
    [TestCase(0, 0.3f, 0.3f)]
    [TestCase(1, 0.5f, 0.29289f)] [TestCase(2, 0.5f, 0.70711f)] [TestCase(3, 0.25f, 0.14645f)]
    [TestCase(4, 0.36363f, 1)] [TestCase(4, 0.54545f, 0.75f)] [TestCase(5, 0.63637f, 0)] [TestCase(4, 1, 1)]
    [TestCase(6, 0.75f, 1.125f)] [TestCase(7, 0.25f, -0.125f)] [TestCase(6, 2, 1)] [TestCase(7, -1, 0)]
    public void Easings_follow_their_table(int method, float t, float factor) =>
        Assert.That(Easing.Apply((EaseMethod)method, t), Is.EqualTo(factor).Within(0.0005f));

    /// <summary>
    /// 0.29289 squared is 0.0858, and 1 - 0.0858 = 0.9142 for the mirrored curve. The middle of
    /// method 3 stays where it is.
    /// </summary>
    [TestCase(1, 0.0858f)] [TestCase(2, 0.9142f)] [TestCase(3, 0.5f)] [TestCase(6, 1)]
    public void Steeper_curves_square_the_first_three_only(int method, float half) =>
        Assert.That(Easing.Apply((EaseMethod)method, 0.5f, steeper: true), Is.EqualTo(half).Within(0.0005f));

    [Test]
    public void A_second_start_goes_on_from_where_the_object_stands_and_knows_nothing_else_of_the_first()
    {
        int ended = 0, endedOnce = 0;
        var tween = TweenPosition.Begin(box, 1, new(60, 0, 0));
        tween.OnFinished.Add(() => ended++);
        tween.OnFinished.AddOnce(() => endedOnce++);
        (tween.Method, tween.ScaledTime, tween.Curve) = (EaseMethod.Linear, true, AnimationCurve.Parse("0=0 1=1"));
        host.Run(31);
        // One frame for the start and 30 steps of a unit each.
        Assert.That(box.LocalPosition.X, Is.EqualTo(30).Within(0.01f));

        // Begin returns the tween that is already on the object and starts it from the present
        // place, near 30, not from 0.
        Assert.That(TweenPosition.Begin(box, 0.5f, new(0, 0, 0)) == tween && tween.from.X > 29);
        host.Run(30);
        Assert.That((tween.Enabled, ended), Is.EqualTo((true, 0)));
        host.Run();
        // The handler added with Add outlives the second Begin, the one added with AddOnce is
        // dropped.
        Assert.That((box.LocalPosition, tween.Enabled, ended, endedOnce), Is.EqualTo((Vector3.Zero, false, 1, 0)));
        // The settings of the first use are back at their defaults, or they would bend the second
        // motion unnoticed.
        Assert.That((tween.ScaledTime, tween.Curve), Is.EqualTo((false, (AnimationCurve?)null)));

        TweenPosition.Begin(box, 0, new(5, 0, 0));
        Assert.That(box.LocalPosition.X, Is.EqualTo(5), "without a duration the end is there at once");
        // The value jumps at once, but the handlers are called in the next frame.
        host.Run();
        Assert.That(ended, Is.EqualTo(2), "other handlers stay on a tween that is used again");

        TweenPosition.Begin(box, 1, default).OnFinished.AddOnce(() => endedOnce++);
        // keepHandlers saves the single-use handler of the line before, which a plain Begin would
        // drop.
        TweenPosition.Begin(box, 0.1f, default, keepHandlers: true);
        host.Run(7);
        Assert.That(endedOnce, Is.EqualTo(1));
    }

    [Test]
    public void A_tween_that_is_about_to_go_is_not_used_again()
    {
        var old = TweenScale.Begin(box, 1, new(2));
        host.Run(2);
        // Destroy takes effect later, so the old tween is still on the box when the next Begin
        // looks for one. Used again, it would vanish before the scale reached 0.
        Entity.Destroy(old);
        TweenScale.Begin(box, 0.1f, new(0));
        host.Run(10);
        Assert.That((old.IsDestroyed, box.LocalScale), Is.EqualTo((true, Vector3.Zero)));
    }

    [Test]
    public void Nothing_flashes_at_its_end_value_and_stopped_time_does_not_stop_tweens()
    {
        Clock.Scale = 0;
        var late = box.Add<Acting>();
        // LateFrame sets up the tween late in the frame, when there may be no further update
        // before the picture. It clears itself first so that it runs once.
        late.Started = () => late.LateFrame = () =>
        {
            late.LateFrame = null;
            box.LocalPosition = new(7, 0, 0);
            var tween = TweenPosition.Begin(box, 0.5f, new(0, 0, 0));
            (tween.from, tween.Delay) = (new(100, 0, 0), 0.1f);
        };
        host.Run();
        // Neither the 7 from before nor the target 0 may show, although from was set after Begin.
        Assert.That(box.LocalPosition.X, Is.EqualTo(100), "the start is shown in the frame in which it was begun");
        host.Run(6);
        Assert.That(box.LocalPosition.X, Is.EqualTo(100), "and held during the delay");
        host.Run(15);
        // The delay took 6 frames; 15 of the motion's 30 steps bring it half way from 100 to 0.
        Assert.That(box.LocalPosition.X, Is.EqualTo(50).Within(0.1f));

        var scaled = TweenScale.Begin(box, 0.1f, new(2));
        scaled.ScaledTime = true;
        host.Run(20);
        // With ScaledTime the tween follows the clock, whose scale is 0, and doesn't move.
        Assert.That(box.LocalScale, Is.EqualTo(Vector3.One));
    }

    [Test]
    public void A_copy_does_not_go_on_with_a_tween_that_code_began()
    {
        TweenPosition.Begin(box, 1, new(60, 0, 0));
        var ofContent = box.Add<TweenScale>();
        (ofContent.from, ofContent.to, ofContent.Style) = (new(1), new(2), PlayStyle.PingPong);
        host.Run(31);
        var copy = Entity.Spawn(box);
        host.Run(31);
        // The copy stays where the box was when it was spawned: the tween begun by code doesn't
        // run on it.
        Assert.That(copy.LocalPosition.X, Is.EqualTo(30).Within(0.01f));
        Assert.That(copy.LocalScale.X, Is.EqualTo(1.5f).Within(0.01f), "what content switched on starts from its beginning");
        // The original has run for 62 frames, has turned round at 2 and is just on its way back.
        Assert.That(box.LocalScale.X, Is.EqualTo(1.97f).Within(0.02f));
    }

    [Test]
    public void Value_tweens_end_on_time_and_loops_add_up()
    {
        var ends = new List<string>();
        ValueTween.MoveBy(box, new(3, 0, 0), 0.5).Ease(ValueEase.BackOut).Then(() => ends.Add($"moved {Clock.Frame}"));
        ValueTween.PunchScale(box, new(1.6f), 0.6).Then(() => ends.Add($"punched {Clock.Frame}"));
        var turning = ValueTween.RotateBy(box, new(0, 0, 90), 0.5).Loop();
        // The motions take their start in the next frame, so the ends are counted from there: 0.5
        // s is 30 frames and 0.6 s is 36.
        int start = Clock.Frame + 1;
        host.Run(20);
        Assert.That(box.LocalScale.X, Is.Not.EqualTo(1));
        host.Run(41);
        Assert.That(ends, Is.EqualTo(new[] { $"moved {start + 30}", $"punched {start + 36}" }));
        // BackOut overshoots and the punch swings, yet both must end exactly on their final
        // values.
        Assert.That((box.LocalPosition, box.LocalScale), Is.EqualTo((new Vector3(3, 0, 0), Vector3.One)));
        // 61 frames make 60 steps, two rounds of 90 degrees; the second goes on from the first
        // instead of starting over.
        Assert.That(box.LocalAngles.Z, Is.EqualTo(180).Within(0.1f));

        ValueTween.StopAll(box);
        host.Run(10);
        Assert.That(box.LocalAngles.Z, Is.EqualTo(180).Within(0.1f));
        Assert.That(turning.IsRunning, Is.False);
    }

    [Test]
    public void A_motion_whose_call_fails_ends_and_whoever_waits_for_its_end_goes_on()
    {
        host.Log.AllowError("on purpose");
        int calls = 0, ends = 0;
        ValueTween.Number(box, 0, 1, 0.1, _ => Fail()).Then(() => ends++);
        box.Add<Failing>().Call = Fail;
        box.Get<Failing>()!.OnFinished.Add(() => ends++);
        host.Run(60);
        // Each of the two fails in its first update and is not called again in the remaining
        // frames, but its end is still reported.
        Assert.That((calls, ends), Is.EqualTo((2, 2)));

        void Fail()
        {
            calls++;
            throw new InvalidOperationException("on purpose");
        }
    }

    sealed class Failing : Tween
    {
        [NotStored] public Action? Call;
        /// <summary>
        /// Call has to be set between Add and the first frame.
        /// </summary>
        protected override void OnUpdate(float factor, bool isFinished) => Call!();
    }

    [Test]
    public void Curves_are_constant_outside_their_keys()
    {
        var curve = AnimationCurve.Parse("0:0 0.5:2 1:1");
        // Before the first key and after the last the value of that key holds; the line isn't
        // drawn on.
        Assert.That((curve.Evaluate(-1), curve.Evaluate(0.5f), curve.Evaluate(9)), Is.EqualTo((0f, 2f, 1f)));
        Assert.That(AnimationCurve.Linear(0, 0, 1, 1).Evaluate(0.3f), Is.EqualTo(0.3f).Within(0.0001f));
    }

    [Test]
    public void A_curve_holds_still_between_points_at_which_it_rests()
    {
        // Keys written with "=" are at rest, so nothing moves between two equal values. With ":"
        // the rise after 2 already tilts the curve at that key, and it dips below 0 before it.
        Assert.That(AnimationCurve.Parse("0=0 2=0 2.5=1").Evaluate(1.5f), Is.Zero);
        Assert.That(AnimationCurve.Parse("0:0 2:0 2.5:1").Evaluate(1.5f), Is.Negative);
    }
}
