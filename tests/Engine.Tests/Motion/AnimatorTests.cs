/*
 * Plays animation clips through Animator, which chooses states by parameters and transitions, and
 * through ClipPlayer, which plays one clip alone. Setup builds a small state machine anew for each
 * test, and Changeling records the methods that clips call by name and holds members that their
 * tracks move. The tests set a parameter or start a clip, run frames of a sixtieth of a second and
 * compare the state, the calls and the values.
 */
namespace Glow.Tests;

public class AnimatorTests
{
    Host host;

    [SetUp] public void Start() => host = Host.Headless();
    [TearDown] public void End() => host.Dispose();

    sealed class Changeling : Component
    {
        [NotStored] public List<string> Calls = [];
        public int Layer = 1;
        public bool IsShown { get; private set; }
        /// <summary>
        /// The frame number makes the text differ from run to run, so tests compare just its
        /// beginning.
        /// </summary>
        public void OnChange() => Calls.Add($"changed {Clock.Frame}");
        public void Say(string text) => Calls.Add(text);
    }

    /// <summary>
    /// Idle comes first and is where an animator starts. A transition without From may begin in any
    /// state; the one with AtEnd waits for its clip's end. The clip lists its calls out of order,
    /// and the one without a time belongs to the beginning.
    /// </summary>
    static AnimatorSetup Setup() => new()
    {
        Parameters = { new() { Name = "Destroy" }, new() { Name = "Change", Kind = ParameterKind.Trigger } },
        States =
        {
            new() { Name = "Idle" },
            new()
            {
                Name = "Changed",
                Clip = new()
                {
                    Name = "Changed",
                    Length = 0.5f,
                    Calls = { new() { Time = 0.5f, Method = "OnChange" }, new() { Method = "Say", Argument = "begins" } },
                },
            },
            new()
            {
                Name = "Gone",
                Clip = new() { Name = "Gone", Tracks = { new() { Property = "scale", Curve = AnimationCurve.Linear(0, 1, 1, 0) } } },
            },
        },
        Transitions =
        {
            new() { To = "Changed", Parameter = "Change" }, new() { From = "Changed", To = "Idle", AtEnd = true },
            new() { To = "Gone", Parameter = "Destroy" },
        },
    };

    [Test]
    public void A_clip_makes_its_calls_in_time_and_its_state_leads_on()
    {
        var piece = new SceneObject("piece").Add<Changeling>();
        var animator = piece.Owner.Add<Animator>();
        animator.Setup = Setup();
        animator.SetTrigger("Change");
        // The trigger is enough to enter Changed, and the call at time 0 is made on entering.
        host.Run(2);
        Assert.That((animator.CurrentState, animator.CurrentLength), Is.EqualTo(("Changed", 0.5f)));
        Assert.That(piece.Calls, Is.EqualTo(new[] { "begins" }));
        host.Run(40);
        // The clip ends after 30 of the 40 frames. The call at 0.5, exactly its length, must still
        // be made before the state leads on to Idle.
        Assert.That((animator.CurrentState, piece.Calls.Count, piece.Calls[^1][..7]), Is.EqualTo(("Idle", 2, "changed")));

        animator.SetBool("Destroy", true);
        host.Run(32);
        // The scale falls from 1 to 0 in a second and is half way after some 30 frames. Destroy
        // stays true meanwhile; entering Gone again in each frame would hold the scale near 1.
        Assert.That(piece.Owner.LocalScale.X, Is.EqualTo(0.5f).Within(0.03f));
    }

    [TestCase(1f, false, "begins changed")]
    [TestCase(-1f, false, "changed begins")]
    [TestCase(1f, true, "begins changed begins changed begins")]
    [TestCase(500f, false, "begins changed")]
    public void A_clip_alone_makes_every_call_once_a_round(float speed, bool loop, string calls)
    {
        var piece = new SceneObject("piece").Add<Changeling>();
        var player = piece.Owner.Add<ClipPlayer>();
        var clip = new AnimationClip
        {
            Length = 0.5f,
            Loop = loop,
            Calls = { new() { Method = "Say", Argument = "begins" }, new() { Time = 0.5f, Method = "Say", Argument = "changed" } },
        };
        player.Play(clip, speed);
        // Half a second is 30 frames, so 65 hold two full rounds and the beginning of a third. At
        // speed 500 the first step covers over 8 seconds, 16 times the clip, and still makes each
        // call once. Backwards, the clip starts at its end.
        host.Run(loop ? 65 : 40);
        Assert.That(string.Join(" ", piece.Calls), Is.EqualTo(calls));
        Assert.That(player.IsPlaying, Is.EqualTo(loop));
    }

    [Test]
    public void A_clip_moves_the_members_of_a_component()
    {
        var piece = new SceneObject("piece").Add<Changeling>();
        var clip = new AnimationClip
        {
            Tracks =
            {
                new() { Property = "Changeling.Layer", Curve = AnimationCurve.Linear(0, 0, 1, 7) },
                new() { Property = "Changeling.IsShown", Curve = AnimationCurve.Linear(0, 0, 1, 1) },
            },
        };
        piece.Owner.Add<ClipPlayer>().Play(clip);
        host.Run(70);
        // After 70 frames both curves have passed their last key at one second. A number sets an
        // int field and, as 1, a bool, even through a private setter.
        Assert.That((piece.Layer, piece.IsShown), Is.EqualTo((7, true)));
    }

    [Test]
    public void A_wrong_parameter_changes_nothing()
    {
        var animator = new SceneObject("piece").Add<Animator>();
        animator.Setup = Setup();
        // Destroy exists but is no trigger, and Hide doesn't exist at all; setting it must not
        // create it.
        animator.SetTrigger("Destroy");
        animator.SetBool("Hide", true);
        host.Run(5);
        Assert.That((animator.CurrentState, animator.Has("Hide")), Is.EqualTo(("Idle", false)));
    }
}
