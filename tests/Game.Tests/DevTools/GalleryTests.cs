namespace Mirelglow.Tests;

public class GalleryTests
{
    [Test]
    public void The_exhibits_run_without_an_error(
        [Values("GalleryWidgets", "GalleryProps", "GalleryCovers", "GalleryCounters")] string scene)
    {
        using var host = Host.Headless(scene: scene);
        host.Run(120);
        host.Resize(1280, 800);
        host.Run(10);
        host.Draw().Dispose();
    }

    [Test]
    public void All_chapters_that_the_game_does_not_tell_can_be_heard()
    {
        using var host = Host.Headless(scene: "SampleStories");
        host.Run(60);
        var sample = Stage.First<SampleStories>()!;
        var heard = new HashSet<string>();
        for (int openings = 0; openings < 90; openings++)
        {
            if (IngamePopupGeneral.GetLastVisiblePopup() is DialoguePopup) heard.Add(sample.caption.Text.Split(',')[0]);
            IngamePopupGeneral.CloseAll();
            host.Run(40);
            sample.Next();
        }
        Assert.That(heard, Has.Count.EqualTo(9));
    }

    [Test]
    public void A_scene_without_an_interface_is_given_one_once()
    {
        using var host = Host.Headless();
        GuiBase.CheckOrAddUIRoot();
        GuiBase.CheckOrAddUIRoot();
        Assert.That(Stage.FindAll<UiRoot>().Select(root => root.Owner.Parent!.Name), Is.EqualTo(new[] { "!UIRoot" }));
    }
}
