using System.Numerics;

namespace Mirelglow.Tests;

/// <summary>The ways between scenes, and the loader's parts, that none of our scenes holds.</summary>
public class SceneHelperTests
{
    Host host;
    SceneObject root;

    [SetUp]
    public void Start()
    {
        host = Host.Headless(scene: "Menu");
        host.Run(2);
        root = new SceneObject("Interface").Add<UiRoot>().Owner;
    }

    [TearDown] public void End() => host.Dispose();

    /// <summary>Its hooks run once its fields are set.</summary>
    T Place<T>(T component, SceneObject? holder = null) where T : Component
    {
        holder ??= new SceneObject(typeof(T).Name, root);
        holder.Active = false;
        holder.Add(component);
        holder.Active = true;
        return component;
    }

    [Test]
    public void The_next_scene_comes_by_itself_after_its_delay([Values] bool asyncLoading)
    {
        var opened = new List<string>();
        Stage.Loaded += (scene, _) => opened.Add(scene.Name);
        Place(new AutoLoadNextScene
        {
            sceneNameToLoad = "Starring", asyncLoading = asyncLoading, loadingForeground = new SceneObject("Bar", root),
        });
        host.Run(55);
        Assert.That(opened, Is.Empty);
        host.Until(() => opened.Count > 0);
        host.Run(90);
        Assert.That(opened, Is.EqualTo(["Starring"]));
    }

    [TestCase(true, "Starring")]
    [TestCase(false, "Map1")]
    public void A_button_leads_to_its_scene_or_its_campaign(bool useScene, string reached)
    {
        var button = Spawn(Assets.Load<SceneObject>("ui/ButtonMain")!, root);
        Place(new LoadSceneByNameButton { useScene = useScene, sceneToLoad = "Starring", campaignToLoad = Campaign.FirstCampaign }, button);
        host.Until(() => The.progress != null);
        host.Run(60);
        host.Input.Tap(button);
        host.Until(() => Stage.ActiveName == reached, frames: 600);
    }

    [Test]
    public void A_desktop_gets_the_desktops_loader()
    {
        SceneObject phone = new("Phone"), desktop = new("Desktop") { Active = false }, web = new("Web");
        Place(new LoaderSelector { androidLoader = phone, pcLoader = desktop, webLoader = web });
        Assert.That((phone.Active, desktop.Active, web.Active), Is.EqualTo((false, true, false)));
    }

    [TestCase(false, 2)]
    [TestCase(true, 9)]
    public void A_logo_that_cannot_be_read_gives_way_to_the_spare_one_and_then_to_the_game(bool hasSpare, double seconds)
    {
        var logo = Place(new LogoScene
        {
            Logo = new SceneObject("Logo", root).Add<TextureWidget>(),
            fallbackTexture = hasSpare ? new Texture(4, 4) : null,
        });
        Assert.That(logo.Owner.Active, Is.False);
        double start = Clock.Real;
        logo.Owner.Active = true;
        host.Until(() => !logo.Owner.Active, frames: 1200);
        Assert.That(Clock.Real - start, Is.AtLeast(seconds - 0.1));
    }

    [Test]
    public void A_ban_outlasts_the_scene()
    {
        var holder = new SceneObject("Ban", root);
        var ban = Place(new PermanentBanScreen { Background = new SceneObject("Background", holder).Add<ColorWidget>() }, holder);
        Assert.That(ban.Background!.Alpha, Is.Zero);
        Stage.LoadScene("Starring");
        host.Run(60);
        Assert.That((Stage.ActiveName, ban.IsDestroyed, ban.Background.Alpha), Is.EqualTo(("Starring", false, 1f)));
    }

    [Test]
    public void Only_the_first_fake_loader_of_a_run_stays()
    {
        bool Stays() => new SceneObject("Loader").Add<TarvikLoaderFake>().Owner.Active;
        Assert.That((Stays(), Stays()), Is.EqualTo((true, false)));
    }

    [Test]
    public void A_flat_position_keeps_the_depth()
    {
        var thing = new SceneObject("Thing");
        SdUtils.SetPosition(thing, new Vector3(1, 2, 3));
        SdUtils.SetPosition(thing, new Vector2(4, 5));
        Assert.That(thing.LocalPosition, Is.EqualTo(new Vector3(4, 5, 3)));
    }
}
