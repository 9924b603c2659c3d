using System.Numerics;

namespace Mirelglow.Tests;

public class UtilityTests
{
    [Test]
    public void A_picture_file_goes_on_its_own_kind_and_colour_and_only_for_developers()
    {
        using var board = new BoardTest("g r b", "b v r", "v b g");
        board[2, 1].candy!.KillSilent(stopRoutines: true, effect: false);
        board[2, 1].AddLineCandy(ColorKind.Red1);
        board.Settle();
        using var picture = new Texture(8, 4);
        var asked = new List<string>();
        board.Host.Answer("/Samples/", request =>
        {
            asked.Add(request.Address);
            return request.Address.EndsWith("/NormalRed1.png", StringComparison.Ordinal)
                ? new NetReply { Bytes = picture.ToPng() }
                : NetReply.Failed("no such file");
        });
        if (Stage.First<TextureOverride>() == null) new SceneObject("Artist").Add<TextureOverride>();

        Press(control: false);
        GlobalSetup.developer = true;
        Press(control: true);
        Assert.That(asked, Is.Empty);
        Press(control: false);
        Assert.That(asked, Has.Count.EqualTo(29).And.Unique);
        Assert.That((IsChanged(board[1, 0]), IsChanged(board[2, 1]), IsChanged(board[0, 0])),
            Is.EqualTo((true, false, false)), "red, red line, green");

        static bool IsChanged(Cell cell) => cell.candy!.InChildren<SpriteRenderer>()!.Sprite!.WorldSize == new Vector2(1, 0.5f);

        void Press(bool control)
        {
            board.Host.Input.Key(Key.F5, control);
            board.Host.Run(5);
        }
    }

    [TestCase("bar", "bar")]
    [TestCase("bar-horizontal bar-vertical", "bar-horizontal bar-vertical")]
    [TestCase("bar bar-vertical", "bar bar-vertical")]
    [TestCase("bar-vertical", "bar bar-horizontal bar-vertical")]
    public void The_catalogue_shows_the_forms_of_a_bar_that_exist_or_are_missed(string inAtlas, string shown)
    {
        using var host = Host.Headless(scene: "GalleryIcons");
        host.Run(3);
        var catalogue = Stage.First<IconGenerator>()!;
        var atlas = catalogue.guiSettings!.atlasForChildren = new Atlas("bars");
        foreach (string name in inAtlas.Split(' ')) atlas.Add(Sprite.FromTexture(Texture.White, name));
        catalogue.RemoveIcons();
        catalogue.AddHorizontalVerticalSprite("bar");
        Assert.That(catalogue.iconContainer.Children.Select(icon => icon.Get<SpriteWidget>()!.SpriteName), Is.EqualTo(shown.Split(' ')));
    }

    [Test]
    public void A_screenshot_is_named_after_what_hangs_below()
    {
        using var host = Host.Headless(scene: PopupSamples.Scene);
        host.Run(2);
        var camera = new SceneObject("Holder").Add<ScreenshotEditor>();
        Assert.That(camera.GenerateFilenameForScreenshot(), Does.Match(@"^Screenshot_Holder_2031-05-0\d_\d\d-\d\d-00\.png$"));
        new SceneObject("Window", camera.Owner).Add<BookPopup>();
        Assert.That(camera.GenerateFilenameForScreenshot(), Does.StartWith("Screenshot_BookPopup_"));
    }

    [Test]
    public void A_clone_shares_no_record_with_its_source()
    {
        var cell = new CellConfig { isPassable = false, lives = 3, teleport = new TeleportConfig() };
        var clone = Cloner.Clone(cell);
        Assert.That(clone.Serialize(), Is.EqualTo(cell.Serialize()));
        Assert.That(clone.teleport, Is.Not.Null.And.Not.SameAs(cell.teleport));
    }

    [Test]
    public void A_text_is_logged_once()
    {
        using var host = Host.Headless();
        var lines = new List<string>();
        host.Log.Written += message => lines.Add(message.Text);
        DebugOnce.Log(7);
        DebugOnce.LogWarning("7");
        DebugOnce.Log("other");
        DebugOnce.logsEnabled = false;
        DebugOnce.Log("unheard");
        Assert.That(lines, Is.EqualTo(new[] { "7", "other" }));
    }

    [Test]
    public void A_leftover_removes_itself_and_leaves_its_object()
    {
        using var host = Host.Headless();
        var owner = new SceneObject("Old");
        owner.Add<DeleteMe1>();
        host.Run();
        Assert.That((owner.IsDestroyed, owner.Get<DeleteMe1>() == null), Is.EqualTo((false, true)));
    }
}
