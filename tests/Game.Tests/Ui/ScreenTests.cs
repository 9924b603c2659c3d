using System.Numerics;

namespace Mirelglow.Tests;

public class ScreenTests : PopupSceneTest
{
    [TestCase(720, 1280, 1, 720, 1280)]
    [TestCase(1080, 2400, 1.5f, 720, 1600)]
    [TestCase(480, 800, 0.625f, 768, 1280)]
    [TestCase(1280, 800, 0.8333f, 1536, 960, Description = "Wide windows have a design size of their own")]
    [TestCase(900, 900, 0.9375f, 960, 960)]
    public void The_interface_measures_any_window(int width, int height, float koef, float unitsWide, float unitsHigh)
    {
        host.Resize(width, height);
        host.Run(4);
        Assert.That(new[] { GuiBase.resizeKoef, GuiBase.GetUIRootWidth(), GuiBase.GetUIRootHeight() },
            Is.EqualTo(new[] { koef, unitsWide, unitsHigh }).Within(0.1f));
        Assert.That(GuiBase.UIRoot2D!.Size,
            Is.EqualTo(new Vector2(GuiBase.GetUIRootWidth(), GuiBase.GetUIRootHeight()))
                .Using<Vector2>((a, b) => Vector2.Distance(a, b) < 0.1f));
    }

    [Test]
    public void A_new_size_is_told_once_and_once_more_a_frame_later()
    {
        int told = 0;
        Ui.ScreenResized += () => told++;
        host.Run(10);
        Assert.That(told, Is.Zero);
        host.Resize(800, 600);
        host.Run(10);
        Assert.That(told, Is.EqualTo(2));
    }

    [Test]
    public void Places_of_the_scene_have_their_place_in_the_interface()
    {
        var corner = Camera.Main!.ViewportToWorld(new(1, 1, 10));
        var units = GuiBase.GetUIPositionFromCameraWorldPosition(new(corner.X, corner.Y));
        var there = GuiBase.SetPosition(new(corner.X, corner.Y));
        Assert.That((units, GuiBase.FromUIPositionToWorld(new(there.X, there.Y)).X), Is.EqualTo((new Vector2(360, 640), corner.X))
            .Using<Vector2>((a, b) => Vector2.Distance(a, b) < 0.1f).Using<float>((a, b) => Math.Abs(a - b) < 0.01f));
    }

    // The notch takes 31 pixels at the top and 20 at the left; odd halves are cut toward zero.
    [TestCase(Side.Top, 10, -31)]
    [TestCase(Side.BottomLeft, 20, 0)]
    [TestCase(Side.Center, 10, -15)]
    public void Anchors_keep_out_of_the_notch(Side side, float x, float y)
    {
        var memory = (MemoryPlatform)host.Platform;
        memory.Screen = memory.Screen with { SafeArea = new PixelArea(20, 0, 700, 1249) };
        host.Run(2);
        var anchor = new SceneObject("", GuiBase.GetPopupParent()).Add<UIOptimizedAnchor>();
        anchor.Side = side;
        anchor.FixRespectSafeArea(forced: true);
        Assert.That(anchor.PixelOffset, Is.EqualTo(new Vector2(x, y)));
    }

    [TestCase(9, 16, 8)]
    [TestCase(3, 4, 8)]
    [TestCase(18, 39, 9.75f)]
    public void A_camera_shows_at_least_its_part_of_the_world(int wide, int high, float size)
    {
        host.Resize(wide * 20, high * 20);
        host.Run(2);
        var fit = new SceneObject().Add<Camera>().Owner.Add<CameraScaleFit>();
        Assert.That(fit.resizeCamera!.Size, Is.EqualTo(size).Within(0.01f));
    }

    [TestCase("0,0 1,0 1,1 0,1", "3 2 1 1 0 3")]
    [TestCase("0,1 1,1 1,0 0,0", "0 1 2 2 3 0")]
    [TestCase("0,0 1,0 0,1", "1 0 2")]
    [TestCase("0,0 1,0 2,0", "")]
    public void Outlines_are_cut_into_triangles(string outline, string triangles)
    {
        var points = outline.Split(' ').Select(point => point.Split(','))
            .Select(parts => new Vector2(float.Parse(parts[0]), float.Parse(parts[1])));
        Assert.That(string.Join(' ', new VornicTriangulator([.. points]).Triangulate()), Is.EqualTo(triangles));
    }
}
