namespace Glow.Tests;

public class SceneTests
{
    Host host;
    float loaded;

    [SetUp]
    public void Start()
    {
        host = Host.Headless();
        host.Stage.Add("old", () => new SceneObject("old"));
        host.Stage.Add("new", () => new SceneObject("new"), preload: () => loaded);
        host.Stage.Load("old");
        host.Run();
    }

    [TearDown] public void End() => host.Dispose();

    static string Names => string.Join(" ", Stage.Roots.Select(root => root.Name));

    [Test]
    public void A_background_load_waits_for_its_files_and_for_permission()
    {
        loaded = 0.5f;
        var load = Stage.LoadSceneAsync("new")!;
        load.AllowActivation = false;
        host.Run(2);
        Assert.That((load.Progress, load.Done, Names), Is.EqualTo((0.45f, false, "old")));
        loaded = 1;
        host.Run(2);
        Assert.That((load.Progress, load.Done, Names), Is.EqualTo((0.9f, false, "old")));
        load.AllowActivation = true;
        host.Run();
        Assert.That((load.Progress, load.Done, Names, Stage.ActiveName), Is.EqualTo((1f, true, "new", "new")));
        Assert.That(Stage.LoadSceneAsync("nowhere"), Is.Null);
    }

    [Test]
    public void A_scene_beside_the_open_one_joins_it()
    {
        loaded = 1;
        Stage.LoadSceneAsync("new", SceneMode.Beside);
        host.Run();
        Assert.That((Names, Stage.ActiveName), Is.EqualTo(("old new", "old")));
    }

    [Test]
    public void Of_two_changes_in_one_frame_the_last_counts()
    {
        int loads = 0;
        Stage.Loaded += (_, _) => loads++;
        Stage.LoadScene("new");
        Stage.LoadScene("old");
        host.Run(2);
        Assert.That((Names, loads), Is.EqualTo(("old", 1)));
    }

    [Test]
    public void Who_waits_for_a_load_goes_on_when_another_takes_its_place()
    {
        var replaced = Stage.LoadSceneAsync("new")!;
        Stage.LoadScene("old");
        Assert.That((replaced.IsReady, replaced.Done), Is.EqualTo((true, true)));
        host.Run(2);
        Assert.That(Stage.ActiveName, Is.EqualTo("old"));
    }
}
