using System.Numerics;
using SkiaSharp;

namespace Mirelglow.Tests;

public class PlaceTests
{
    Host host;
    PlaceView place;
    Camera camera;

    [SetUp]
    public void OpenTheMarsh()
    {
        host = Host.Headless(size: (240, 420));
        camera = new SceneObject("Camera").Add(new Camera { Size = 4, ClearColor = Color.Black });
        place = new SceneObject("Place").Add(new PlaceView { Place = "place-1" });
        LookAt(place.HealedThing(1));
    }

    [TearDown] public void Close() => host.Dispose();

    [Test]
    public void What_is_won_when_the_map_opens_is_healed_at_once_and_a_new_win_takes_its_time()
    {
        place.Healed(1).Active = true;
        host.Run();
        Assert.That(place.HealedLevels, Is.EqualTo(1));

        place.Heal(2, delaySeconds: 0.5f);
        host.Run(29);
        Assert.That(place.HealedLevels, Is.EqualTo(1));
        host.Run(37);
        Assert.That(place.HealedLevels, Is.EqualTo(1.5f).Within(0.03f));
        host.Run(40);
        Assert.That(place.HealedLevels, Is.EqualTo(2));
    }

    [Test]
    public void The_kept_ground_looks_like_the_fresh_one_after_a_win_a_scroll_and_a_resize()
    {
        using var ruined = Settled();
        place.Show(2);
        AssertThatTilesChangeNothing();
        using var healed = Settled();
        Assert.That(Difference(ruined, healed), Is.GreaterThan(20));

        LookAt(place.Level(1) + new Vector2(-6, 5));
        host.Draw().Dispose();
        LookAt(place.HealedThing(1));
        using var back = host.Draw();
        Assert.That(Difference(healed, back), Is.Zero);

        host.Resize(500, 300);
        AssertThatTilesChangeNothing();

        // The first picture after a change is drawn stamp by stamp, the second from tiles.
        void AssertThatTilesChangeNothing()
        {
            host.Run();
            using SKBitmap fresh = host.Draw(), kept = host.Draw();
            Assert.That(Difference(fresh, kept), Is.LessThan(1));
        }
    }

    [TestCase(-0.2f, true)]
    [TestCase(1.1f, false)]
    public void A_visitor_stands_before_or_behind_the_hut(float aboveItsFoot, bool isSeen)
    {
        var wall = place.Anchor("Rats") + new Vector2(0, 1.2f);
        LookAt(wall);
        using var alone = Settled();
        var visitor = new SceneObject("Visitor") { Position = new(place.Anchor("Rats") + new Vector2(0, aboveItsFoot), 0) };
        visitor.Add<StandsInPlace>();
        new SceneObject("Head", visitor) { Position = new(wall, 0), LocalScale = new(0.2f) }.Add(new SpriteRenderer
        {
            Sprite = Sprite.FromTexture(Texture.White),
        });
        using var visited = Settled();
        Assert.That(visited.GetPixel(120, 210) != alone.GetPixel(120, 210), Is.EqualTo(isSeen));
    }

    [Test]
    public void A_switch_lights_the_beacon_while_its_object_is_active()
    {
        LookAt(place.Anchor("beacon") + Vector2.UnitY);
        using var dark = Settled();
        var lamp = new SceneObject("Lit").Add(new PlaceSwitch { Switch = "beacon" });
        host.Run(80);
        using var lit = Settled();
        lamp.Owner.Active = false;
        host.Run(80);
        using var darkAgain = Settled();
        Assert.That(Difference(dark, lit), Is.GreaterThan(3 * Difference(dark, darkAgain)));
    }

    [Test]
    public void The_road_leads_from_gate_to_gate_in_short_steps([Range(1, 9)] int number)
    {
        var any = new SceneObject("Other").Add(new PlaceView { Place = $"place-{number}" });
        Vector2 from = any.TryAnchor("previous", out var gate) ? gate : any.Level(1), to = any.Anchor("next");
        var road = any.Road(from, to);
        Assert.That(road.Zip(road.Skip(1), Vector2.Distance), Has.All.LessThan(0.6f));
        Assert.That(any.Road(to, from), Is.EqualTo(road.AsEnumerable().Reverse()));
    }

    [Test]
    public void A_resting_place_makes_no_garbage()
    {
        using var picture = Settled();
        using var canvas = new SKCanvas(picture);
        long bytes = Garbage.Of(() =>
        {
            host.Run(3);
            host.Draw(canvas, picture.Width, picture.Height);
        });
        Assert.That(bytes, Is.Zero);
    }

    [TestCase("<level at", "<way at", "level 1 of FirstCampaign has no button")]
    [TestCase("</marks>", "<level /></marks>", "FirstCampaign has no level 3 for this button")]
    [TestCase("number=\"30\"", "number=\"31\"", "nothing is called 'slot30', and the map puts something there")]
    [TestCase("slotId=\"30\"", "slotId=\"12\"", "slotId: another slot has the number 12")]
    [TestCase("name=\"MirelCauldron\"", "name=\"Cauldron\"", "nothing is called 'MirelCauldron', and the map puts something there")]
    [TestCase("itemId=\"MirelCauldron\"", "itemId=\"MirelMop\"", "things/Finds has no picture for its quest")]
    [TestCase("switches=\"beacon\"", "", "the story needs the switch 'beacon'")]
    public void The_content_check_finds_what_the_game_would_miss(string right, string wrong, string message)
    {
        var folder = Directory.CreateTempSubdirectory("places");
        string written = Path.Combine(ContentFolder.Find(), "../../content");
        Spoil("places/1-marsh", "place.xml");
        Spoil("templates/village/places", "1.xml");
        Spoil("templates/things/places", "Marsh.xml");
        Spoil("templates/things", "Finds.xml");
        for (int place = 1; place <= 9; place++) Spoil("scenes", $"Map{place}.xml");
        foreach (string level in LevelFiles.In(Path.Combine(ContentFolder.Find(), "levels/FirstCampaign")))
            File.Copy(level, Path.Combine(folder.CreateSubdirectory("levels/FirstCampaign").FullName, Path.GetFileName(level)));
        var faults = new List<(string File, string Message)>();
        new PlaceCheck().Check(folder.FullName, null!, (file, _, text) => faults.Add((Path.GetFileName(file), text)));
        folder.Delete(recursive: true);
        Assert.That(faults.Where(static fault => fault.File != "places").Select(fault => fault.Message), Is.EqualTo(new[] { message }));

        void Spoil(string place, string file) => File.WriteAllText(Path.Combine(folder.CreateSubdirectory(place).FullName, file),
            File.ReadAllText(Path.Combine(written, place, file)).Replace(right, wrong));
    }

    void LookAt(Vector2 point) => camera.Owner.Position = new(point, -10);

    SKBitmap Settled()
    {
        host.Run();
        host.Draw().Dispose();
        return host.Draw();
    }

    /// <summary>The mean over all parts of all pixels, 0 to 255.</summary>
    static double Difference(SKBitmap one, SKBitmap other) => one.Bytes.Zip(other.Bytes, (a, b) => Math.Abs(a - b)).Average();
}
