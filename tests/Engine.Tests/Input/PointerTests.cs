/*
 * Feeds pointer, key and window events into a headless host and checks what components hear and
 * what Pointer and Keys report. Target makes an object with a box and a Listener, and the
 * listeners write into one shared list. Read returns that list as text and empties it, so each
 * check covers what happened since the one before. Start shows 20 units on 200 pixels: ten pixels
 * a unit, with the origin at (100, 100).
 */
using System.Numerics;

namespace Glow.Tests;

public class PointerTests
{
    Host host;
    readonly List<string> lines = [];

    sealed class Listener : Component
    {
        [NotStored] public List<string> Lines;

        protected internal override void OnPointerPress() => Lines.Add(Name + " press");
        protected internal override void OnPointerDrag() => Lines.Add(Name + " drag");
        /// <summary>
        /// The flag tells whether the pointer was still over the object; the release comes to the
        /// pressed object either way.
        /// </summary>
        protected internal override void OnPointerRelease(bool over) => Lines.Add(Name + (over ? " release" : " release outside"));
        protected internal override void OnPointerEnter() => Lines.Add(Name + " enter");
        protected internal override void OnPointerLeave() => Lines.Add(Name + " leave");
    }

    [SetUp]
    public void Start()
    {
        host = Host.Headless(size: (200, 200));
        new SceneObject("camera") { Position = new(0, 0, -10) }.Add<Camera>().Size = 10;
        lines.Clear();
    }

    [TearDown] public void End() => host.Dispose();

    SceneObject Target(string name, Vector3 place)
    {
        var target = new SceneObject(name) { Position = place };
        target.Add<BoxCollider>().Size = new(4, 4);
        // The list has to be there before the first event, since the handlers add to it without a
        // check.
        target.Add<Listener>().Lines = lines;
        return target;
    }

    string Read()
    {
        string text = string.Join(", ", lines);
        lines.Clear();
        return text;
    }

    [Test]
    public void The_nearest_gets_the_press_and_keeps_it()
    {
        var far = Target("far", new(0, 0, 1));
        var near = Target("near", new(1, 0, 0));
        host.Input.Tap(near);
        // The press comes before the enter, since a tap brings the pointer there and presses in
        // one go.
        Assert.That(Read(), Is.EqualTo("near press, near enter, near release"));
        // The centre of far lies under near, which covers pixels 90 to 130. Tap refuses and names
        // the object in the way.
        Assert.That(() => host.Input.Tap(far), Throws.InvalidOperationException.With.Message.Contains("near"));
        host.Input.Drag(new Vector2(110, 100), new Vector2(190, 100), frames: 2);
        // No enter this time, as the pointer was still over near. The first of two steps ends at
        // 150, outside the box, and yet the drags and the release go on to near.
        Assert.That(Read(), Is.EqualTo("near press, near drag, near leave, near drag, near release outside"));
        near.Get<BoxCollider>()!.Enabled = false;
        host.Input.Tap(far);
        Assert.That(Read(), Does.Contain("far press").And.Contain("far release"));
    }

    [Test]
    public void Turned_and_mirrored_shapes_are_hit_where_they_are_seen()
    {
        var target = Target("target", new(5, 0, 0));
        target.LocalScale = new(-1, 1, 0);
        target.LocalAngles = new(0, 0, 45);
        target.Get<BoxCollider>()!.Offset = new(3, 0);
        float corner = 5 - 3 * MathF.Sqrt(0.5f);
        // The mirroring turns the offset (3, 0) into (-3, 0), and 45 degrees turn that into
        // (-2.12, -2.12), so the box's centre is at (2.88, -2.12). The z of 7 shows that depth
        // plays no part.
        Assert.That(Colliders.At(new(corner, -3 * MathF.Sqrt(0.5f), 7)), Has.Count.EqualTo(1));
        // The object's own place is 3 units from the box's centre along its side, and the box
        // reaches 2.
        Assert.That(Colliders.At(new(5, 0, 0)), Is.Empty);
    }

    [Test]
    public void A_press_and_release_in_one_frame_are_both_seen()
    {
        var seen = new List<(bool, bool, bool, TouchPhase)>();
        new SceneObject().Add<Acting>().Frame = () => seen.Add((Pointer.WentDown(), Pointer.WentUp(), Pointer.IsDown(), Pointer.Phase));
        host.Queue(InputEvent.Down(5, 5));
        host.Queue(InputEvent.Up(5, 5));
        host.Run(3);
        // Down and up are both true in the first frame, though the button is no longer held. Phase
        // has one value a frame, so Ended follows a frame later.
        Assert.That(seen,
            Is.EqualTo(new[]
            {
                (true, true, false, TouchPhase.Began), (false, false, false, TouchPhase.Ended), (false, false, false, TouchPhase.None),
            }));
    }

    [Test]
    public void A_stroke_between_two_frames_is_a_drag_from_where_it_began()
    {
        var places = new List<Vector2>();
        var target = Target("target", default);
        target.Add<Placing>().Places = places;
        host.Input.Flick([new(100, 100), new(110, 100), new(150, 120)]);
        Assert.That(Read(), Is.EqualTo("target press, target drag, target release outside"));
        // During the press handler Position is where the stroke began, although the pointer has
        // long reached its end.
        Assert.That(places, Is.EqualTo(new Vector2[] { new(100, 100), new(150, 120) }));
        Assert.That(Pointer.Position, Is.EqualTo(new Vector2(150, 120)));
    }

    sealed class Placing : Component
    {
        [NotStored] public List<Vector2> Places;

        protected internal override void OnPointerPress() => Places.Add(Pointer.Position);
        protected internal override void OnPointerRelease(bool over) => Places.Add(Pointer.Position);
    }

    [Test]
    public void A_button_that_is_held_while_the_window_goes_is_let_go_over_nothing(
        [Values(InputKind.FocusLost, InputKind.Hidden)] InputKind end, [Values] bool isCoveredMeanwhile)
    {
        var places = new List<Vector2>();
        var target = Target("target", default);
        target.Add<Placing>().Places = places;
        host.Input.Press(100, 100);
        host.Input.Move(110, 100);
        Read();
        places.Clear();
        // UseAll takes the input away in each frame until the window goes; the held button must
        // still be let go.
        if (isCoveredMeanwhile) new SceneObject().Add<Acting>().Frame = Keys.UseAll;
        host.Run(2);
        host.Queue(new InputEvent(end));
        host.Run();
        // The release says "outside" and WentUp stays false, so nothing takes the loss of the
        // window for a click.
        Assert.That((Read(), Pointer.IsDown(), Pointer.WentUp()), Is.EqualTo(("target release outside", false, false)));
        // The handler sees the place of the press, not the (110, 100) to which the pointer had
        // moved.
        Assert.That(places, Is.EqualTo(new Vector2[] { new(100, 100) }), "as if nothing had been dragged");
        host.Input.Move(105, 100);
        host.Input.Release();
        Assert.That((Read(), Pointer.WentUp()), Is.EqualTo(("", false)), "the late release is no second one");
    }

    [Test]
    public void The_back_key_has_one_user_and_modifiers_count()
    {
        var users = new List<string>();
        bool control = false, plain = false;
        foreach (string name in new[] { "popup", "panel" })
        {
            new SceneObject().Add<Acting>().Frame = () =>
            {
                // Both queries stand before the early return, as they must also run in frames
                // without the back key.
                control |= Keys.WentDown(Key.F6, control: true);
                plain |= Keys.WentDown(Key.F6);
                if (!Keys.Back) return;
                users.Add(name);
                // Uses up the key, so the object that was made second finds Keys.Back false in the
                // same frame.
                Keys.UseBack();
            };
        }
        host.Input.Back();
        host.Run();
        Assert.That(users, Is.EqualTo(new[] { "popup" }));
        host.Input.Key(Key.F6, control: true);
        host.Run(3);
        // With Control held, the query without modifiers stays false: they have to match exactly.
        Assert.That((control, plain), Is.EqualTo((true, false)));
    }

    [Test]
    public void Any_key_is_one_that_is_pressed_for_the_game_and_not_for_the_desktop()
    {
        bool any = false;
        // Gathers over the frames, so the flag has to be cleared before each key.
        new SceneObject().Add<Acting>().Frame = () => any |= Keys.AnyWentDown;
        // Shift with a letter counts, while Alt with a key, a modifier alone and F11 do not.
        foreach (var (key, alt, shift, isOne) in new[]
        {
            (Key.Space, false, false, true), (Key.A, false, true, true), (Key.Escape, false, false, true), (Key.Pad5, false, false, true),
            (Key.LeftAlt, false, false, false), (Key.RightShift, false, false, false), (Key.LeftControl, false, false, false),
            (Key.F11, false, false, false), (Key.Tab, true, false, false), (Key.Space, true, false, false),
        })
        {
            any = false;
            host.Input.Key(key, alt: alt, shift: shift);
            host.Run(2);
            Assert.That(any, Is.EqualTo(isOne), $"{key}, Alt {alt}, Shift {shift}");
        }
    }

    [Test]
    public void Hiding_takes_the_focus_first_and_gives_it_back_last()
    {
        var heard = new List<string>();
        new SceneObject().Add<Window>().Heard = heard;
        // Lets the component start first, and shows that it hears nothing of a focus it has from
        // the beginning.
        host.Run();
        host.Pause(true);
        host.Run();
        host.Pause(false);
        host.Run();
        Assert.That(heard, Is.EqualTo(new[] { "focus False", "paused True", "paused False", "focus True" }));
    }

    sealed class Window : Component
    {
        [NotStored] public List<string> Heard;

        protected internal override void OnAppPaused(bool paused) => Heard.Add("paused " + paused);
        protected internal override void OnAppFocus(bool focused) => Heard.Add("focus " + focused);
    }
}
