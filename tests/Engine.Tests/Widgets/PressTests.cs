using System.Numerics;

namespace Glow.Tests;

public class PressTests
{
    Interface ui;
    readonly List<string> clicks = [];

    [SetUp]
    public void Start()
    {
        clicks.Clear();
        ui = new Interface();
    }

    [TearDown] public void End() => ui.Dispose();

    /// <summary>Long after the last one.</summary>
    string TapMiddle()
    {
        clicks.Clear();
        ui.Host.Run(40);
        ui.Host.Input.Tap(360, 640);
        return string.Join(" ", clicks);
    }

    [Test]
    public void The_topmost_panel_and_then_the_topmost_widget_gets_the_press()
    {
        var low = ui.Panel(500);
        var high = ui.Panel(790);
        var above = ui.Button("above", high.Owner, depth: 1, clicks: clicks);
        ui.Button("below", low.Owner, depth: 900, clicks: clicks);
        var front = ui.Button("front", high.Owner, depth: 2, clicks: clicks);
        Assert.That(TapMiddle(), Is.EqualTo("front"));

        front.IsEnabled = false;
        Assert.That(TapMiddle(), Is.EqualTo("above"), "a disabled button lets presses through");
        above.Owner.Active = false;
        Assert.That(TapMiddle(), Is.EqualTo("below"));

        // A popup's blocker also covers the popup's inner panels, but not the next popup.
        var inner = ui.Panel(540, low.Owner);
        ui.Button("inner", inner.Owner, clicks: clicks);
        ui.Button("blocker", low.Owner, depth: 50000, clicks: clicks);
        Assert.That(TapMiddle(), Is.EqualTo("blocker"));
        above.Owner.Active = true;
        Assert.That(TapMiddle(), Is.EqualTo("above"));
    }

    [Test]
    public void What_is_hidden_takes_no_presses_unless_it_shields_what_lies_behind()
    {
        ui.Button("below", ui.Panel(1).Owner, clicks: clicks);
        var panel = ui.Panel(2);
        var above = ui.Button("above", panel.Owner, clicks: clicks);
        Assert.That(TapMiddle(), Is.EqualTo("above"));
        panel.Alpha = 0.01f;
        Assert.That(TapMiddle(), Is.EqualTo("below"));
        above.Get<BoxCollider>()!.ActsUnseen = true;
        Assert.That(TapMiddle(), Is.EqualTo("above"));
    }

    [Test]
    public void A_double_click_does_once_what_must_not_happen_twice()
    {
        var button = ui.Button("button", ui.Panel(1).Owner, clicks: clicks);
        int bought = 0;
        button.OnClick.Add(() =>
        {
            bought++;
            Ui.SettleClick();
        });
        System.Numerics.Vector2 middle = new(360, 640);
        ui.Host.Input.Flick([middle]);
        foreach (int pause in (int[])[0, 6, 20])
        {
            ui.Host.Run(pause);
            ui.Host.Input.Tap(360, 640);
        }
        Assert.That(bought, Is.EqualTo(1));
        ui.Host.Run(36);
        ui.Host.Input.Tap(360, 640);
        Assert.That(bought, Is.EqualTo(2), "who wants another clicks again");
    }

    [TestCase(true), TestCase(false)]
    public void What_a_click_has_brought_or_uncovered_does_not_hear_the_rest_of_a_double_click(bool uncovers)
    {
        var (below, above) = (ui.Panel(1).Owner, ui.Panel(2).Owner);
        var (first, next) = uncovers ? (above, below) : (below, above);
        above.Active = uncovers;
        ui.Button("first", first, clicks: clicks).OnClick.Add(() => above.Active = !uncovers);
        ui.Button("next", next, clicks: clicks);
        Assert.That(TapMiddle(), Is.EqualTo("first"));
        ui.Host.Run(15);
        ui.Host.Input.Tap(360, 640);
        Assert.That(clicks, Has.Count.EqualTo(1));
        Assert.That(TapMiddle(), Is.EqualTo("next"));
    }

    [Test]
    public void A_press_that_leaves_the_button_is_no_click_and_one_that_returns_is()
    {
        var button = ui.Button("button", ui.Panel(1).Owner, clicks: clicks);
        ui.Host.Input.Press(360, 640);
        Assert.That(button.State, Is.EqualTo(ButtonState.Pressed));
        ui.Host.Input.Move(600, 640);
        ui.Host.Input.Release();
        Assert.That((clicks.Count, button.State), Is.EqualTo((0, ButtonState.Normal)));
        ui.Host.Input.Drag(new Vector2(360, 640), new(330, 620));
        Assert.That(clicks, Has.Count.EqualTo(1));
    }

    [Test]
    public void A_press_in_a_scroll_view_becomes_a_scroll_after_ten_pixels()
    {
        var view = ui.Panel(1).Owner.Add<ScrollView>();
        (view.Panel.Clipping, view.Panel.ClipSize) = (Clipping.Cut, new(300, 300));
        for (int i = 0; i < 10; i++) ui.Button("item" + i, view.Owner, y: 100 - 100 * i, clicks: clicks);
        ui.Host.Run();

        ui.Host.Input.Drag(new Vector2(360, 640), new(360, 648));
        Assert.That(string.Join(" ", clicks), Is.EqualTo("item1"));
        ui.Host.Input.Drag(new Vector2(360, 640), new(400, 650));
        Assert.That(clicks, Has.Count.EqualTo(2), "a sideways wipe does not scroll an upright list");
        ui.Host.Input.Drag(new Vector2(360, 640), new(360, 760));
        Assert.That(clicks, Has.Count.EqualTo(2));
        Assert.That(view.Owner.LocalPosition.Y, Is.GreaterThan(100));

        view.NormalizedPosition = new(0, 1);
        clicks.Clear();
        ui.Host.Run();
        ui.Host.Input.Tap(360, 540);
        Assert.That(string.Join(" ", clicks), Is.EqualTo("item9"));
        ui.Host.Input.Tap(360, 900);
        Assert.That(clicks, Has.Count.EqualTo(1), "what the region cuts off takes no press");

        ui.Host.Input.Drag(new Vector2(360, 700), new(360, 300));
        ui.Host.Run(120);
        Assert.That(view.NormalizedPosition.Y, Is.InRange(0, 0.999f));
        view.CenterOn(view.Owner.Child("item0")!, instantly: true);
        Assert.That(view.NormalizedPosition.Y, Is.EqualTo(0).Within(0.001f), "centring respects the ends");
    }

    [Test]
    public void Pages_come_to_rest_on_a_middle_whatever_wheel_and_presses_do()
    {
        var view = ui.Panel(1).Owner.Add<ScrollView>();
        (view.Movement, view.Panel.Clipping, view.Panel.ClipSize) = (ScrollMovement.Horizontal, Clipping.Cut, new(700, 300));
        var row = ui.Widget<EmptyWidget>(view.Owner, width: 0, height: 0).Owner;
        for (int i = 0; i < 8; i++) ui.Button("page" + i, row, x: 400 * i, clicks: clicks);
        var pages = row.Add<ScrollPages>();
        ui.Host.Run(2);
        pages.Show(2, instantly: true);
        ui.Host.Input.Move(360, 640);

        ui.Host.Input.Wheel(-0.1f);
        Assert.That(RestsOn(3));
        for (int i = 0; i < 10; i++) ui.Host.Input.Wheel(-0.01f);
        Assert.That(RestsOn(4), "a touchpad's notch comes in parts");

        pages.Show(5);
        ui.Host.Run(2);
        ui.Host.Input.Tap(row.Child("page4")!);
        Assert.That(RestsOn(5), "a press holds it only as long as it lasts");
        Assert.That(clicks, Is.Empty, "nobody aims at a page that rushes past");

        bool RestsOn(int page)
        {
            ui.Host.Run(120);
            return MathF.Abs(view.Owner.LocalPosition.X + 400 * page) < 1;
        }
    }

    [Test]
    public void A_button_works_in_the_scene_too()
    {
        new SceneObject("camera") { Position = new(0, 0, -10) }.Add<Camera>();
        var onMap = new SceneObject("level");
        onMap.Add<BoxCollider>();
        onMap.Add<Button>().OnClick.Set(() => clicks.Add("level"));
        Assert.That(TapMiddle(), Is.EqualTo("level"));
        ui.Button("cover", ui.Panel(1).Owner, clicks: clicks);
        Assert.That(TapMiddle(), Is.EqualTo("cover"));
    }

    sealed class Dragged : Component, IDragListener
    {
        [NotStored] public Vector2 Way;
        public void OnDrag(Vector2 delta) => Way += delta;
    }

    sealed class Fleeting : Component, IDragListener
    {
        [NotStored] public bool GoesAtTheEnd;

        void IDragListener.OnDragStart() => Go(!GoesAtTheEnd);
        void IDragListener.OnDrag(Vector2 delta) { }
        void IDragListener.OnDragEnd() => Go(GoesAtTheEnd);

        void Go(bool now)
        {
            if (now) DestroyNow(Owner);
        }
    }

    [TestCase(false), TestCase(true)]
    public void What_goes_while_it_is_dragged_is_no_error_and_drops_on_nothing(bool atTheEnd)
    {
        var panel = ui.Panel(1);
        var thing = ui.Button("thing", panel.Owner).Owner;
        thing.Add<Fleeting>().GoesAtTheEnd = atTheEnd;
        var bag = ui.Button("bag", panel.Owner, x: 200).Owner.Add<Target>();
        ui.Host.Input.Drag(thing, bag.Owner);
        Assert.That((thing.IsDestroyed, ReferenceEquals(bag.Got, null)), Is.EqualTo((true, true)));
    }

    sealed class Target : Component, IDropListener
    {
        [NotStored] public SceneObject? Got;
        public void OnDrop(SceneObject dropped) => Got = dropped;
    }

    [Test]
    public void A_dragged_object_is_dropped_on_what_lies_below()
    {
        var panel = ui.Panel(1);
        var thing = ui.Button("thing", panel.Owner).Owner.Add<Dragged>();
        var bag = ui.Button("bag", panel.Owner, x: 200).Owner.Add<Target>();
        ui.Host.Input.Drag(thing, bag);
        Assert.That(thing.Way.X, Is.EqualTo(200).Within(0.5f));
        Assert.That(bag.Got == thing.Owner);
    }
}
