/*
 * Draws small scenes on a headless host and checks single pixels of the result, from sorting,
 * materials and textures to cameras, visibility, failures and memory. Start sets up a main camera
 * at z = -10 that looks along +z, so a smaller z is nearer. Tests place objects, mostly through
 * Square, and read colours through At, which draws the scene anew on each call and so shows a
 * change made just before it. The tests of overlays and garbage draw on a canvas of their own
 * instead.
 */
using System.Runtime.CompilerServices;
using System.Numerics;
using SkiaSharp;

namespace Glow.Tests;

public class SceneDrawingTests
{
    Host host;
    Camera camera;

    // One world unit is ten pixels, the origin the picture's centre.
    [SetUp]
    public void Start()
    {
        host = Host.Headless(size: (100, 100));
        camera = new SceneObject("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        (camera.Size, camera.IsMain, camera.ClearColor) = (5, true, Color.Black);
    }

    [TearDown] public void End() => host.Dispose();

    /// <summary>
    /// The white texture takes on the renderer's colour, and size is the side in world units, so
    /// the default covers 20 × 20 pixels.
    /// </summary>
    static SpriteRenderer Square(Color color, Vector3 place, float size = 2)
    {
        var renderer = new SceneObject(color.ToString()) { LocalPosition = place, LocalScale = new(size, size, 1) }.Add<SpriteRenderer>();
        (renderer.Sprite, renderer.Color) = (Sprite.FromTexture(Texture.White), color);
        return renderer;
    }

    Color At(float x, float y)
    {
        using var picture = host.Draw();
        // World y points up and picture y down, hence the minus. At(0, 1) reads pixel (50, 40);
        // fractions are cut off, so y = 0.05 gives 49.5 and reads row 49.
        var c = picture.GetPixel((int)(50 + x * 10), (int)(50 - y * 10));
        return Color.FromRgba((uint)(c.Red << 24 | c.Green << 16 | c.Blue << 8 | c.Alpha));
    }

    [Test]
    public void A_picture_that_nobody_holds_any_more_is_freed_by_who_draws()
    {
        // Only the device's part comes back from Forget; the texture itself must be unreachable
        // before the collection.
        var onDevice = Forget();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        // Finalizers have run by now, yet the image still has its handle: freeing is left to the
        // drawing that follows.
        Assert.That(onDevice.Image!.Handle, Is.Not.Zero, "not on the collector's thread");
        for (int i = 0; i < 60; i++) host.Draw().Dispose();
        Assert.That(onDevice.Image, Is.Null);

        // Inlined, the local texture could stay reachable from the test's own stack frame, and the
        // collector would keep it.
        [MethodImpl(MethodImplOptions.NoInlining)]
        DevicePicture Forget()
        {
            var texture = new Texture(8, 8);
            var banner = new SceneObject("banner").Add<SpriteRenderer>();
            banner.Sprite = Sprite.FromTexture(texture);
            host.Draw().Dispose();
            Entity.DestroyNow(banner.Owner);
            host.Run();
            host.Draw().Dispose();
            return texture.OnDevice;
        }
    }

    [Test]
    public void Neighbours_that_meet_in_the_middle_of_pixels_leave_no_hairline([Values(-2e-5f, 2e-5f)] float roundingError)
    {
        var veil = new Color(1, 1, 1, 0.5f);
        // The edges meet at y = 0.05, which is 49.5 pixels from the top, the middle of row 49. A
        // positive error leaves a gap of 0.00004 units, a negative one an overlap as small; a dark
        // or a doubly covered row would differ from the veil's inside at y = 1.
        Square(veil, new(0, 1.05f + roundingError, 0));
        Square(veil, new(0, -0.95f - roundingError, 0));
        Assert.That(At(0, 0.05f), Is.EqualTo(At(0, 1)));
    }

    [Test]
    public void Layer_order_queue_distance_and_age_decide_in_that_order_who_lies_on_top()
    {
        // From the lowest to the highest; each beats the one before in one point and loses in all that count less.
        (SortingLayer Layer, int Order, int Queue, float Z)[] places =
        [
            (SortingLayer.Far, 9, 4000, -5),
            (SortingLayer.Ground, 5, 4000, -5),
            (SortingLayer.Default, -3, 4000, -5),
            (SortingLayer.Default, 0, 2999, -5),
            (SortingLayer.Default, 0, 3000, 3),
            (SortingLayer.Default, 0, 3000, 1),
            (SortingLayer.Default, 0, 3000, 1),
            (SortingLayer.Default, 1, 0, 8),
            (SortingLayer.Effects, -9, 0, 9),
        ];
        var renderers = new SpriteRenderer[places.Length];
        // The order of creation is shuffled so that age can't produce the expected result by
        // itself. Places 5 and 6 are equal in all else, and 6 is made after 5, so the younger one
        // has to win.
        foreach (int i in new[] { 8, 2, 4, 0, 5, 7, 6, 3, 1 })
        {
            // Red carries the index, so the pixel tells which square is on top.
            renderers[i] = Square(new Color(i / 10f, 1, 0), new(0, 0, places[i].Z));
            (renderers[i].SortingLayer, renderers[i].SortingOrder) = (places[i].Layer, places[i].Order);
            renderers[i].Material.Queue = places[i].Queue;
        }
        // Goes from the top down and switches off each square once it was seen, which uncovers the
        // next.
        for (int i = places.Length - 1; i >= 0; i--)
        {
            // Eight bits a channel turn 0.1 into 25 or 26 of 255, up to 0.002 away, so 0.003
            // suffices and still tells neighbours apart.
            Assert.That(At(0, 0).R, Is.EqualTo(i / 10f).Within(0.003f), $"{places[i]}");
            renderers[i].Enabled = false;
        }
    }

    [Test]
    public void Materials_tint_and_add_light()
    {
        var square = Square(new Color(0.8f, 0.4f, 0), default);
        square.Material.Kind = MaterialKind.Tinted;
        // 0.8 × 255 is cc and 0.4 × 255 is 66, the square's own colour.
        Assert.That(At(0, 0).ToString(), Is.EqualTo("#cc6600"), "grey is neutral");
        square.Material.Tint = Color.White;
        // A white tint doubles: cc is cut off at ff, 66 becomes cc.
        Assert.That(At(0, 0).ToString(), Is.EqualTo("#ffcc00"));
        square.Material.Kind = MaterialKind.Additive;
        Square(new Color(0.2f, 0.2f, 0.2f), new(0, 0, 1));
        // The grey behind it adds 33 to each channel of the undoubled colour: cc + 33 = ff, 66 +
        // 33 = 99, 00 + 33 = 33. The tint's doubling has no part in it.
        Assert.That(At(0, 0).ToString(), Is.EqualTo("#ff9933"));
    }

    [Test]
    public void A_turned_picture_that_reaches_far_beyond_the_edge_shows_the_same_part()
    {
        var halves = new Texture(64, 64) { Mipmaps = false };
        halves.Fill(Color.White);
        halves.Paint(SKRectI.Create(32, 64), static canvas => canvas.Clear(SKColors.Red));
        // A side of 40 units is 400 pixels, four times the picture's width, so most of the square
        // lies outside.
        var square = Square(Color.White, new(1, 0, 0), 40);
        square.Sprite = Sprite.FromTexture(halves);
        square.Owner.LocalAngles = new(0, 0, 30);
        // The border between the halves goes through (1, 0) and leans to the left by 30 degrees.
        foreach (float y in (float[])[-4.5f, -2, 0, 2, 4.5f])
        {
            // At y = -4.5 the border is at 1 + 4.5 × 0.577 = 3.6, at y = 4.5 it is at -1.6. The
            // samples half a unit to either side stay inside the picture, which reaches from -5 to
            // 5.
            float border = 1 - y * MathF.Tan(MathF.PI / 6);
            if (border > -4) Assert.That(At(border - 0.5f, y).G, Is.Zero, $"left of the border at {y}");
            if (border < 4) Assert.That(At(border + 0.5f, y).G, Is.EqualTo(1), $"right of the border at {y}");
        }
    }

    [Test]
    public void Row_0_of_a_texture_lies_at_the_bottom_and_a_negative_height_turns_it_up()
    {
        var texture = new Texture(2, 2) { Mipmaps = false };
        texture.Fill(Color.White);
        texture.SetPixel(0, 0, new Color(1, 0, 0));
        var plane = new SceneObject("plane") { LocalScale = new(4, 4, 0) }.Add<MeshRenderer>();
        (plane.Mesh, plane.Material.MainTexture) = (Mesh.Rectangle(), texture);
        // The plane covers -2 to 2, so the samples lie in its lower left and upper left quarter.
        // Green is 0 in the red pixel and 1 in the white ones.
        Assert.That((At(-1.8f, -1.8f).G, At(-1.8f, 1.8f).G), Is.EqualTo((0f, 1f)));
        plane.Owner.LocalScale = new(4, -4, 0);
        Assert.That((At(-1.8f, -1.8f).G, At(-1.8f, 1.8f).G), Is.EqualTo((1f, 0f)));
        // Turning the plane over leaves the texture's own rows as they were.
        Assert.That((texture.GetPixel(0, 0), texture.GetPixel(0, 1)), Is.EqualTo((new Color(1, 0, 0), Color.White)));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void Places_go_from_the_world_to_the_screen_and_back(bool orthographic)
    {
        host.Resize(200, 100);
        host.Run();
        (camera.Orthographic, camera.Viewport) = (orthographic, new(0.5f, 0, 0.5f, 1));
        camera.Owner.LocalAngles = new(0, 30, 20);
        // Near 5000 neighbouring float values lie about 0.0005 apart, so the tolerance of 0.01
        // leaves room for a few roundings only.
        camera.Owner.LocalPosition = new(5000, 5000, -10);
        Vector3 point = new(5001, 4999, 4), screen = camera.WorldToScreen(point);
        Assert.That(Vector3.Distance(camera.ScreenToWorld(screen), point), Is.LessThan(0.01f));
        var ray = camera.ScreenRay(new(screen.X, screen.Y));
        // The ray knows no depth, so the point is projected onto it; the result is a distance
        // because the direction has length one.
        float along = Vector3.Dot(point - ray.Origin, ray.Direction);
        Assert.That(Vector3.Distance(ray.At(along), point), Is.LessThan(0.01f));
        // What lies straight ahead lands in the middle of the viewport, the right half of 200
        // pixels: 100 + 50.
        Assert.That(camera.WorldToScreen(camera.Owner.Position + Vector3.Transform(Vector3.UnitZ, camera.Owner.Rotation)).X,
            Is.EqualTo(150).Within(0.01f));
    }

    sealed class Watcher : Component
    {
        [NotStored] public string Seen = "";
        protected internal override void OnSeen() => Seen += "+";
        protected internal override void OnUnseen() => Seen += "-";
    }

    [Test]
    public void Objects_hear_of_coming_into_view_and_leaving_it()
    {
        var square = Square(Color.White, new(20, 0, 0));
        var watcher = square.Owner.Add<Watcher>();
        // The square is 2 wide and the view ends at ±5: at 5.5 it reaches in to 4.5, at 0 nothing
        // changes, at 6.5 it begins at 5.5 and is out, at -5 half of it is in.
        foreach (float x in new[] { 20, 5.5f, 0, 6.5f, -5 })
        {
            square.Owner.LocalPosition = new(x, 0, 0);
            host.Run();
        }
        // Switching the object off reports the last leaving at once, without another frame.
        square.Owner.Active = false;
        Assert.That(watcher.Seen, Is.EqualTo("+-+-"));
    }

    [Test]
    public void A_camera_draws_its_layers_into_its_part_of_the_window_or_into_a_texture()
    {
        Square(Color.White, default, 30).Owner.Layer = 3;
        camera.Viewport = new(0, 0, 1, 0.5f);
        // The viewport is the lower half; above it not even the clear colour is painted.
        Assert.That((At(0, 4), At(0, -4)), Is.EqualTo((Color.Clear, Color.White)));
        // Layers is a bit mask: 1 stands for layer 0, and the square on layer 3 needs 1 << 3.
        camera.Layers = 1;
        Assert.That(At(0, -4), Is.EqualTo(Color.Black));

        (camera.Layers, camera.Viewport, camera.Target) = (1 << 3, Rect.Unit, new Texture(10, 10));
        var second = new SceneObject("second") { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        (second.Layers, second.Size) = (1, 5);
        var screen = Square(Color.White, new(3, 0, 0));
        screen.Sprite = Sprite.FromTexture(camera.Target);
        // The second camera leaves out the big square itself, so the centre stays empty; white
        // shows up only through the first camera's texture.
        Assert.That((At(0, 0), At(3, 0)), Is.EqualTo((Color.Clear, Color.White)));
    }

    [Test]
    public void A_camera_inside_a_ball_sees_it_in_every_direction([Values(0, 90, 200)] float yaw, [Values(0, 85)] float pitch)
    {
        (camera.Orthographic, camera.Owner.Position, camera.Owner.Rotation) = (false, default, Turn.Euler(pitch, yaw, 0));
        new SceneObject("ball").Add<MeshRenderer>().Mesh = Mesh.Parse("sphere 10", null);
        // Seen from inside, the ball must cover the centre and two opposite corners, also when the
        // camera looks almost straight up or down.
        Assert.That(new[] { At(0.3f, 0.3f), At(-4.8f, 4.8f), At(4.8f, -4.8f) }, Is.All.EqualTo(Color.White));
    }

    [Test]
    public void A_line_that_begins_behind_the_camera_runs_into_the_distance()
    {
        (camera.Orthographic, camera.Owner.Position, camera.FieldOfView) = (false, default, 90);
        var line = new SceneObject("line").Add<PolylineRenderer>();
        (line.Points, line.StartWidth, line.EndWidth) = ([new(0, -1, -5), new(0, -1, 10)], 0.5f, 0.5f);
        // With 90 degrees the picture's edge is one unit off at distance 1. The line, one unit
        // below, shows at y = -4 from a distance of 1.25, where its half width of 0.25 covers 1
        // unit of the picture, so 0.7 is inside.
        Assert.That(new[] { At(0, -4).R, At(0.7f, -4).R, At(0, -1).R }, Is.All.GreaterThan(0.9f));
        // At y = -1 the distance is 5 and the half width just 0.25, so 0.7 is beside the line.
        // Above the horizon there is nothing.
        Assert.That(new[] { At(0.7f, -1), At(0, 1) }, Is.All.EqualTo(Color.Black));
    }

    sealed class Broken : Renderer
    {
        public override Bounds Bounds => default;
        /// <summary>
        /// Fails while the picture is being collected, before anything of this renderer could be
        /// drawn.
        /// </summary>
        protected internal override void Collect(DrawList list) => throw new InvalidDataException("The file is cut off.");
        protected internal override void Draw(Canvas2D canvas, int part) { }
    }

    [Test]
    public void What_cannot_be_drawn_leaves_the_rest_of_the_picture()
    {
        host.Log.AllowError("cut off");
        new SceneObject("broken").Add<Broken>();
        Square(Color.White, default);
        Assert.That(At(0, 0), Is.EqualTo(Color.White));
    }

    [Test]
    public void What_fails_above_all_cameras_leaves_this_picture_and_the_next_one_whole()
    {
        host.Log.AllowError("half way");
        Square(Color.White, default, 30);
        SceneView.Current.Overlay += static canvas =>
        {
            // The clip stays pushed because the exception comes before a pop. If it outlived the
            // drawing, pixel (50, 50) of the second picture would stay black.
            canvas.PushClip(new Rect(0, 0, 10, 10));
            throw new InvalidOperationException("half way");
        };
        using var picture = new SKBitmap(100, 100);
        using var canvas = new SKCanvas(picture);
        for (int i = 0; i < 2; i++)
        {
            picture.Erase(SKColors.Black);
            host.Draw(canvas, 100, 100);
            Assert.That(picture.GetPixel(50, 50), Is.EqualTo(SKColors.White));
        }
    }

    [Test]
    public void A_resting_scene_makes_no_garbage()
    {
        for (int i = 0; i < 50; i++) Square(Color.White, new(i % 10 - 5, i / 10 - 2, 0), 0.5f);
        var text = new SceneObject("text").Add<TextMesh>();
        (text.Text, text.Style) = ("Level 12", TextStyle.Candy(30, Color.Black));
        using var memory = new SKBitmap(100, 100);
        using var canvas = new SKCanvas(memory);
        // The first pictures may fill caches and let lists grow; what counts is the scene at rest
        // after that.
        for (int i = 0; i < 3; i++) host.Draw(canvas, 100, 100);
        long bytes = Garbage.Of(() =>
        {
            for (int i = 0; i < 10; i++) host.Draw(canvas, 100, 100);
        });
        Assert.That(bytes, Is.Zero);
    }
}
