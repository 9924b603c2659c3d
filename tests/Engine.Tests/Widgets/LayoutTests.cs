using System.Numerics;

namespace Glow.Tests;

public class LayoutTests
{
    [TestCase(720, 1280, 720, 1280)] [TestCase(1080, 2400, 720, 1600)] [TestCase(1280, 800, 1152, 720)]
    public void The_design_size_always_fits_into_the_window(int width, int height, float unitsWide, float unitsHigh)
    {
        using var ui = new Interface(width, height);
        if (width > height) (ui.Root.DesignWidth, ui.Root.DesignHeight) = (720, 720);
        var corner = ui.Widget<EmptyWidget>(null).Owner.Add<SideAnchor>();
        (corner.Side, corner.PixelOffset) = (Side.TopRight, new(-10, 0));
        ui.Host.Run(2);
        Assert.That(ui.Root.Size, Is.EqualTo(new Vector2(unitsWide, unitsHigh)).Using<Vector2>((a, b) => (a - b).Length() < 0.01f));
        var camera = Camera.ForLayer(5)!;
        var place = camera.WorldToScreen(corner.Owner.Position);
        Assert.That(new Vector2(place.X, place.Y),
            Is.EqualTo(new Vector2(width - 10, height)).Using<Vector2>((a, b) => (a - b).Length() < 1));
    }

    [Test]
    public void Anchored_sides_follow_and_what_others_hang_on_goes_first()
    {
        using var ui = new Interface();
        var panel = ui.Panel(1);
        // Made first, so it would be laid out first if the order did not matter.
        var inner = ui.Widget<EmptyWidget>(panel.Owner);
        var outer = ui.Widget<EmptyWidget>(panel.Owner);
        inner.AnchorTo(outer.Owner, left: 10, bottom: 20, right: -10, top: -20);
        outer.AnchorTo(ui.Root.Owner, left: 60, right: -60, bottom: 0, top: -1000);
        ui.Host.Run();
        Assert.That((outer.Width, outer.Height), Is.EqualTo((600, 280)));
        Assert.That((inner.Width, inner.Height, inner.Owner.LocalPosition.Y), Is.EqualTo((580, 240, -500f)));
        ui.Host.Resize(1080, 1920 + 480);
        ui.Host.Run(2);
        Assert.That((outer.Height, inner.Height), Is.EqualTo((600, 560)));
    }

    [Test]
    public void Grids_put_active_children_round_their_pivot()
    {
        using var ui = new Interface();
        var grid = ui.Panel(1).Owner.Add<Grid>();
        (grid.CellWidth, grid.CellHeight, grid.PerLine, grid.Pivot) = (100, 50, 2, Pivot.Center);
        var items = Enumerable.Range(0, 5).Select(_ => ui.Widget<EmptyWidget>(grid.Owner).Owner).ToArray();
        items[1].Active = false;
        ui.Host.Run();
        Assert.That(items.Where(item => item.Active).Select(item => item.LocalPosition),
            Is.EqualTo(new Vector3[] { new(-50, 25, 0), new(50, 25, 0), new(-50, -25, 0), new(50, -25, 0) }));
    }

    sealed class Picture : EmptyWidget
    {
        [NotStored] public object? Key;
        [NotStored] public int TimesDrawn;
        protected internal override object? DrawKey => Key;
        protected internal override void Draw(Canvas2D canvas, float alpha) => TimesDrawn++;
    }

    [Test]
    public void A_list_that_asks_for_layout_while_it_is_laid_out_gets_it_in_the_next_pass()
    {
        using var ui = new Interface();
        var grid = new SceneObject("grid", ui.Root.Owner).Add<Grid>();
        int count = 0;
        grid.OnArranged.Add(() =>
        {
            if (++count == 1) grid.RepositionLater();
        });
        ui.Host.Run(5);
        Assert.That(count, Is.EqualTo(2));
    }

    [Test]
    public void A_picture_between_two_layouts_leaves_out_what_has_just_gone()
    {
        using var ui = new Interface();
        var panel = ui.Panel(1);
        var pictures = Enumerable.Range(0, 4).Select(depth => ui.Widget<Picture>(panel.Owner, depth)).ToList();
        pictures[2].Key = new();
        ui.Host.Run();
        pictures[1].Owner.Active = false;
        SceneView.Current.Capture().Dispose();
        Assert.That(pictures.Select(picture => picture.TimesDrawn), Is.EqualTo((int[])[1, 0, 1, 1]));
    }

    [Test]
    public void Neighbours_with_one_picture_share_a_draw_call_and_effects_fit_between()
    {
        using var ui = new Interface();
        var panel = ui.Panel(1);
        string Calls() => string.Join(" ", panel.Widgets.Select(widget => widget.DrawCall!.Queue - panel.Widgets[0].DrawCall!.Queue));
        object wood = new(), gold = new();
        foreach (var (depth, key) in new[] { (3, gold), (1, wood), (2, wood), (4, wood) }) ui.Widget<Picture>(panel.Owner, depth).Key = key;
        int updates = 0;
        panel.GeometryUpdated += () => updates++;
        ui.Host.Run();
        Assert.That((Calls(), updates), Is.EqualTo(("0 0 10 20", 1)));
        ui.Host.Run(5);
        Assert.That(updates, Is.EqualTo(1), "only panels that changed are built again");
        panel.Widgets[3].Depth = 0;
        ui.Host.Run();
        Assert.That((Calls(), updates), Is.EqualTo(("0 0 0 10", 2)));
    }

    [Test]
    public void Toggles_and_bars_tell_only_of_real_changes()
    {
        using var ui = new Interface();
        var changes = new List<string>();
        var toggles = new[] { "a", "b" }.Select(name =>
        {
            var toggle = ui.Button(name, null).Owner.Add<Toggle>();
            toggle.Group = 1;
            toggle.OnChange.Set(() => changes.Add($"{Toggle.Current!.Name} {Toggle.Current.Value}"));
            return toggle;
        }).ToArray();
        toggles[0].Value = toggles[0].Value = true;
        toggles[1].Value = true;
        toggles[1].SetSilently(false);
        var bar = ui.Button("bar", null).Owner.Add<ProgressBar>();
        bar.Steps = 4;
        bar.OnChange.Set(() => changes.Add($"{bar.Value:0.00}"));
        bar.Value = 0.5f;
        bar.Value = 0.6f;
        bar.Value = float.NaN;
        Assert.That(changes, Is.EqualTo(new[] { "a True", "a False", "b True", "0.67", "0.00" }));
    }

    [Test]
    public void Of_a_group_one_toggle_is_on_whatever_their_handlers_do()
    {
        using var ui = new Interface();
        var group = Enumerable.Range(0, 8).Select(i => ui.Button($"{i}", null).Owner.Add<Toggle>()).ToArray();
        foreach (var toggle in group) toggle.Group = 7;
        var others = new[] { 1, 2 }.Select(i => ui.Button("other", null).Owner.Add<Toggle>()).ToArray();
        foreach (var toggle in others) toggle.Group = 8;
        ui.Host.Run();
        group[6].Value = true;
        group[0].Value = true;
        // Each change of who is there, and each look at them, renews the list that the first one walks over.
        group[0].OnChange.Add(() =>
        {
            for (int i = 0; i < 4; i++)
            {
                group[i].Owner.Active = false;
                others[i % 2].Value = true;
            }
        });
        group[7].Value = true;
        Assert.That(group.Select(static toggle => toggle.Value), Is.EqualTo(Enumerable.Range(0, 8).Select(static i => i == 7)));
    }

    [Test]
    public void A_resting_interface_makes_no_garbage()
    {
        using var ui = new Interface();
        for (int p = 0; p < 4; p++)
        {
            var panel = ui.Panel(p);
            for (int i = 0; i < 20; i++) ui.Button($"{i}", panel.Owner, depth: i, x: i * 10);
        }
        ui.Host.Input.Move(300, 600);
        ui.Host.Run(120);
        long bytes = Garbage.Of(() =>
        {
            for (int i = 0; i < 60; i++) Ui.Layout();
            _ = Ui.ObjectAt(new(360, 640));
        });
        Assert.That(bytes, Is.Zero);
    }

    [Test]
    public void A_growing_label_is_measured_with_its_new_text()
    {
        using var ui = new Interface();
        var label = ui.Widget<LabelWidget>(ui.Panel(0).Owner, width: 300, height: 10);
        (label.Overflow, label.Text) = (TextOverflow.GrowHeight, "one\ntwo");
        Assert.That(UiBounds.Of(label.Owner).Height, Is.EqualTo(label.NaturalSize.Y).Within(1));
    }
}
