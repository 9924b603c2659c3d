namespace Glow.Tests;

public class HookTests
{
    Host host;

    [SetUp]
    public void Start()
    {
        host = Host.Headless();
        Diary.Lines.Clear();
    }

    [TearDown] public void End() => host.Dispose();

    [HookOrder(-10)] sealed class Early : Diary;

    static SceneObject Tree(string name, params string[] children)
    {
        var root = new SceneObject(name);
        root.Add<Diary>();
        foreach (string child in children) new SceneObject(child, root).Add<Diary>();
        return root;
    }

    [Test]
    public void A_scene_runs_each_hook_for_all_before_the_next()
    {
        host.Stage.Add("first", () =>
        {
            Tree("a", "b");
            new SceneObject("early").Add<Early>();
            Tree("off").Active = false;
        });
        host.Stage.Add("second", () => { });
        host.Stage.Loaded += (scene, _) => Diary.Lines.Add($"({scene.Name})");
        host.Stage.Load("first");
        host.Run();
        Assert.That(Diary.Read(), Is.EqualTo(
            "early.Attached a.Attached b.Attached off.Attached early.Created a.Created b.Created early.Enabled a.Enabled b.Enabled " +
            "(first) early.SceneStart a.SceneStart b.SceneStart"));

        host.Stage.Load("second");
        Assert.That(Diary.Read(), Is.Empty, "the old scene runs on until the next frame");
        host.Run();
        Assert.That(Diary.Read(), Is.EqualTo(
            "early.Disabled a.Disabled b.Disabled early.Destroyed a.Destroyed b.Destroyed (second)"),
            "what was never created hears no end");
    }

    [Test]
    public void A_copy_is_created_inside_the_call_and_starts_later()
    {
        var template = host.Assets.Template("t", () => Tree("a", "b"));
        Assert.That(Diary.Read(), Is.Empty);
        Entity.Spawn(template);
        Assert.That(Diary.Read(), Is.EqualTo("a.Attached b.Attached a.Created b.Created a.Enabled b.Enabled"));
        host.Run();
        Assert.That(Diary.Read(), Is.EqualTo("a.SceneStart b.SceneStart"));
    }

    [Test]
    public void Activation_creates_once_and_enables_each_time()
    {
        var template = host.Assets.Template("t", () =>
        {
            var root = Tree("a", "b");
            root.Active = false;
            return root;
        });
        var copy = Entity.Spawn(template);
        Assert.That(Diary.Read(), Is.EqualTo("a.Attached b.Attached"));
        copy.Active = true;
        Assert.That(Diary.Read(), Is.EqualTo("a.Created b.Created a.Enabled b.Enabled"));
        copy.Active = false;
        host.Run();
        Assert.That(Diary.Read(), Is.EqualTo("a.Disabled b.Disabled"), "switched off before its start");
        copy.Active = true;
        host.Run();
        Assert.That(Diary.Read(), Is.EqualTo("a.Enabled b.Enabled a.SceneStart b.SceneStart"));
    }

    [Test]
    public void What_starts_make_starts_in_the_same_frame_and_gets_its_frame_hook()
    {
        var root = new SceneObject();
        int frames = 0;
        root.Add<Acting>().Started = () =>
            new SceneObject().Add<Acting>().Started = () => new SceneObject().Add<Acting>().Frame = () => frames++;
        host.Run();
        Assert.That(frames, Is.EqualTo(1));
    }

    [Test]
    public void Destroying_waits_for_the_end_of_the_frame_unless_told_otherwise()
    {
        var root = Tree("a", "b");
        var child = root.Child("b")!;
        host.Run();
        Diary.Read();
        Entity.Destroy(root);
        Assert.That(root != null && Stage.FindActive("a") == root);
        host.Run();
        Assert.That(Diary.Read(), Is.EqualTo("a.Disabled b.Disabled a.Destroyed b.Destroyed"));
        Assert.That(root == null && child == null && child.Alive() is null && child!.Name == "b");
        Assert.That(() => child!.Position, Throws.InvalidOperationException.With.Message.Contains("b"));

        var other = Tree("c");
        Entity.DestroyNow(other);
        Assert.That(other == null && Stage.FindActive("c") == null);
    }

    [Test]
    public void A_component_may_take_its_object_along()
    {
        var mortal = new SceneObject("a").Add<Acting>();
        mortal.Ended = () => Entity.DestroyNow(mortal.Owner);
        host.Run();
        Entity.Destroy(mortal);
        host.Run();
        Assert.That((mortal.IsDestroyed, Stage.FindActive("a")), Is.EqualTo((true, (SceneObject?)null)));
    }

    [Test]
    public void A_failure_ends_only_its_own_call()
    {
        host.Log.AllowError("on purpose");
        int frames = 0;
        new SceneObject().Add<Acting>().Frame = () => throw new InvalidOperationException("on purpose");
        new SceneObject().Add<Acting>().Frame = () => frames++;
        host.Run(3);
        Assert.That(frames, Is.EqualTo(3));
    }

    [Test]
    public void Kept_objects_outlive_the_scene_with_their_routines()
    {
        host.Stage.Add("first", () => Tree("a", "kept", "lost"));
        host.Stage.Add("second", () => { });
        host.Stage.Load("first");
        host.Run();
        var kept = Stage.FindActive("kept")!;
        Entity.KeepAcrossScenes(kept);
        bool called = false;
        kept.Get<Diary>()!.CallLater(() => called = true, 0.1f);
        host.Stage.Load("second");
        host.Run(10);
        Assert.That(kept != null && kept.Parent == null && called);
        Assert.That(Stage.FindActive("lost") == null);
    }

    [Test]
    public void A_resting_scene_allocates_nothing()
    {
        host.Stage.Add("many", () =>
        {
            for (int i = 0; i < 500; i++) new SceneObject().Add<Acting>().Frame = static () => { };
        });
        host.Stage.Load("many");
        host.Run(100);
        var frame = new FrameInput { Screen = host.Platform.Screen, UtcNow = Clock.UtcNow, RealDelta = ClockState.Step };
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 60; i++) host.RunFrame(frame);
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }
}
