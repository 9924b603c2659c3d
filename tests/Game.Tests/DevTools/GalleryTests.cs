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
    public void A_scene_without_an_interface_is_given_one_once()
    {
        using var host = Host.Headless();
        GuiBase.CheckOrAddUIRoot();
        GuiBase.CheckOrAddUIRoot();
        Assert.That(Stage.FindAll<UiRoot>().Select(root => root.Owner.Parent!.Name), Is.EqualTo(new[] { "!UIRoot" }));
    }
}
