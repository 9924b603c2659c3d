namespace Mirelglow.Tests;

public class SceneFlowTests
{
    Host host;

    [SetUp] public void Start() => host = Host.Headless(scene: "Menu");
    [TearDown] public void End() => host.Dispose();

    [Test]
    public void One_load_runs_at_a_time()
    {
        host.Run();
        host.Log.AllowError("Already loading scene!");
        var progress = new List<float>();
        The.scenesLogic.LoadScene(progress.Add, "", (int)Scenes.Loader);
        Assert.That(ScenesLogic.loading);
        The.scenesLogic.LoadScene(progress.Add, "Menu", -1);
        host.Until(() => Stage.ActiveName == "Loader");
        Assert.That((ScenesLogic.loading, progress[0], progress[^1], progress.Count(value => value == 1)), Is.EqualTo((false, 0f, 1f, 1)));
    }

    [Test]
    public void A_cover_takes_presses_and_loads_what_was_asked_for_last()
    {
        host.Run(2);
        bool completed = false;
        var opened = new List<string>();
        Stage.Loaded += (scene, _) => opened.Add(scene.Name);
        GlobalLogic.Pause();
        PreloadScreen.Load((int)Scenes.WorldMap, () => Assert.Fail("The request was replaced."));
        PreloadScreen.Load((int)Scenes.Menu, () => completed = true);
        host.Run(2);
        Assert.That(Stage.FindAll<PreloadScreen>(), Has.Count.EqualTo(1));
        Assert.That(Glow.Ui.ObjectAt(new(360, 320))!.Name, Is.EqualTo("DisableCollider"));
        host.Until(() => opened.Count > 0);
        Assert.That((opened[0], GlobalLogic.IsPaused(), PreloadScreen.IsShown()), Is.EqualTo(("Menu", false, true)));
        host.Until(() => !PreloadScreen.IsShown(), frames: 120);
        Assert.That(completed);
        host.Input.Tap(Stage.FindActive("Play")!);           // nothing lies in front any more
    }

    [TestCase(0), TestCase(5), TestCase(29)]
    public void What_is_asked_for_while_the_cover_of_another_scene_stands_comes_after_it(int frames)
    {
        host.Run(2);
        PreloadScreen.Load((int)Scenes.WorldMap);
        host.Until(() => Stage.ActiveName != "Menu");
        host.Run(frames);
        bool completed = false;
        PreloadScreen.Load((int)Scenes.Menu, () => completed = true);
        host.Until(() => completed);
        Assert.That((Stage.ActiveName, PreloadScreen.IsShown()), Is.EqualTo(("Menu", false)));
    }

    [Test]
    public void Every_kind_of_cover_brings_the_new_scene_and_goes([Values("Scale", "Loader", "Simple", "Animation", "Render")] string kind)
    {
        Stage.LoadScene("GalleryCovers");
        host.Run(2);
        host.Input.Tap(Stage.FindActive(kind)!);
        Assert.That((PreloadScreen.IsShown(), ScenesLogic.loading), Is.EqualTo((true, false)), "covered first");
        bool hasCome = false;
        Stage.Loaded += (_, _) => hasCome = true;
        host.Until(() => hasCome, frames: 120);
        host.Until(() => !PreloadScreen.IsShown(), frames: 180);
    }

    [Test]
    public void An_advertisement_lies_over_the_doors_and_keeps_them_shut()
    {
        Stage.LoadScene("GalleryCovers");
        host.Run(2);
        host.Input.Tap(Stage.FindActive("Doors")!);
        double start = Clock.Real;
        host.Run(60);
        var ad = Stage.First<TestAd>()!;
        Assert.That(Glow.Ui.ObjectAt(new(360, 640))!.InParents<TestAd>(), Is.EqualTo(ad));
        host.Until(() => !PreloadScreen.IsShown(), frames: 400);
        Assert.That(Clock.Real - start, Is.InRange(3.5, 4.5));
    }

    [Test]
    public void A_level_tried_outside_the_campaigns_ends_in_the_menu_when_there_is_no_editor()
    {
        host.Run(2);
        The.config.editorScene = null;
        The.scenesLogic.LoadEditorLevel(AllLevels.FindLevel(1001)!);
        host.Until(() => Stage.ActiveName == "Game" && !PreloadScreen.IsShown(), frames: 600);
        The.scenesLogic.QuitGame();
        host.Until(() => Stage.ActiveName == "Menu", frames: 600);
        Assert.That(The.gameKind, Is.EqualTo(GameKind.Campaign));
    }

    [Test]
    public void A_missing_scene_leaves_no_cover_behind()
    {
        host.Run(2);
        host.Log.AllowError("Unknown scene: [Nowhere]");
        PreloadScreen.Load("Nowhere");
        host.Run(10);
        Assert.That(PreloadScreen.IsShown());
        host.Until(() => !PreloadScreen.IsShown(), frames: 240);
        Assert.That((Stage.ActiveName, ScenesLogic.loading), Is.EqualTo(("Menu", false)));
    }

    [TestCase(Campaign.FirstCampaign, "", 3)]
    [TestCase(Campaign.FirstCampaign, "MultipleWorldmaps", 3)]
    [TestCase(Campaign.FirstCampaign, "MultipleWorldmaps Mirelglow", 4)]
    [TestCase(Campaign.BonusCampaign, "MultipleWorldmaps Mirelglow", 34)]
    [TestCase(Campaign.None, "MultipleWorldmaps", 2)]
    public void Each_campaign_has_its_map(Campaign campaign, string flags, int scene)
    {
        The.config.flags = [.. flags.Split(' ').Where(flag => flag != "").Select(Enum.Parse<Flag>)];
        The.config.Reset();
        Assert.That(The.scenesLogic.GetWorldMapScene(campaign), Is.EqualTo(scene));
    }

    [Test]
    public void What_nobody_has_saved_yet_outlasts_a_visit_outside_the_campaigns([Values] bool isEditor)
    {
        host.Run(2);
        The.progress!.AddGold(7);
        if (isEditor) The.scenesLogic.LoadEditor();
        else The.scenesLogic.LoadRandomServerLevel(AllLevels.FindLevel(1001)!);
        host.UntilScene(isEditor ? "Editor" : "Game");
        The.scenesLogic.SetCampaignGameType();
        Assert.That(The.progress.GetCurrentGold(), Is.EqualTo(7));
    }
}
