/*
 * Checks how the engine turns XML templates and CSV text tables into objects, and which faults it
 * reports. Each test writes its files to a fresh folder through Write or Start. Start also gives
 * them to a headless host, so that Assets can load them, while the fault tests read the files
 * without a host. The components and records at the end exist to be named in that markup, so their
 * names and starting values are part of what the tests expect.
 */
using System.Numerics;

namespace Glow.Tests;

public class TreeReaderTests
{
    string folder = "";

    /// <summary>
    /// NUnit by default runs all tests of a class on one instance, so the field has to be set anew
    /// before each.
    /// </summary>
    [SetUp] public void MakeFolder() => folder = Directory.CreateTempSubdirectory("content").FullName;

    [TearDown] public void RemoveFolder() => Directory.Delete(folder, recursive: true);

    ContentFolder Write(params (string Path, string Text)[] files)
    {
        foreach (var (path, text) in files)
        {
            string file = Path.Combine(folder, path);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }
        // Naming this assembly and namespace is what lets the markup use the classes at the end,
        // such as TestPiece.
        return new ContentFolder(folder, new ContentTypes((typeof(TreeReaderTests).Assembly, typeof(TreeReaderTests).Namespace!)));
    }

    /// <summary>
    /// The caller has to dispose the host. The files must be complete here, as nothing is written
    /// later.
    /// </summary>
    Host Start(params (string Path, string Text)[] files)
    {
        var host = Host.Headless();
        host.Assets.Sources.Add(Write(files));
        return host;
    }

    [Test]
    public void Reads_objects_components_values_and_references()
    {
        using var host = Start(("templates/board.xml", """
            <object name="Board" position="1,2" scale="2" layer="3">
              <TestPiece Speed="1.5" Moves="3" Form="Round" Tint="#ff0000" Place="1,2,3" Words="a; b" Path="0:0 1:2" hidden="7" Label="x"
                Next="Pieces/Second" Home="." Friends="Pieces; #second" OnTouch="Pieces/Second:Count; Count" />
              <object name="Pieces" active="false">
                <object name="Second" id="second"><TestPiece Next="../.." enabled="false" /></object>
              </object>
            </object>
            """));
        var piece = Assets.Load<TestPiece>("board")!;
        Assert.That(piece.Owner.IsTemplate);
        // Two numbers for a position leave z at 0, and a single number for the scale counts for
        // all three axes.
        Assert.That((piece.Owner.LocalPosition, piece.Owner.LocalScale, piece.Owner.Layer),
            Is.EqualTo((new Vector3(1, 2, 0), new Vector3(2), 3)));
        Assert.That((piece.Speed, piece.Moves, piece.Form, piece.Tint, piece.Place),
            Is.EqualTo((1.5f, (int?)3, TestKind.Round, new Color(1, 0, 0), new Vector3(1, 2, 3))));
        Assert.That(piece.Words, Is.EqualTo(new[] { "a", "b" }));
        // The 7 reaches a private readonly field. The exclamation mark shows that the label went
        // through the setter of Label and not straight into its field.
        Assert.That((piece.Hidden, piece.Label), Is.EqualTo((7, "x!")));
        SceneObject pieces = piece.Owner.Child("Pieces")!, second = pieces.Child("Second")!;
        // Paths start at the object that holds the component: a name goes down, a dot is the
        // object itself, and two dots go up. A reference gives the object or its component, as the
        // type of the field asks.
        Assert.That(piece.Next, Is.SameAs(second.Get<TestPiece>()));
        Assert.That(piece.Home, Is.SameAs(piece.Owner));
        Assert.That(piece.Friends, Is.EqualTo(new[] { pieces, second }));
        // The keys lie at the times 0 and 1, so the curve is 1 long.
        Assert.That(piece.Path!.Length, Is.EqualTo(1));
        // One handler names another object and the other none, which means the component's own
        // object. Each piece therefore counts once, even the one that is disabled under an
        // inactive parent.
        piece.OnTouch.Raise();
        Assert.That((piece.State, piece.Next!.State), Is.EqualTo((1, 1)));
        Assert.That((pieces.Active, piece.Next!.Enabled, piece.Next.Next), Is.EqualTo((false, false, piece)));
    }

    [Test]
    public void A_wide_window_changes_what_the_template_says_and_a_narrow_one_brings_it_back()
    {
        using var host = Start(("templates/popup.xml", """
            <object name="Popup" position="1,2">
              <TestShop Best.Count="5" />
              <wide position="3,4" scale="2,2,1"><TestShop Best.Count="9" /></wide>
              <object name="Part"><TestPiece Speed="1" /></object>
              <object name="Second" /><object name="Third" /><object name="Last" />
              <wide path="Part" active="false"><TestPiece Speed="2" Form="Round" /></wide>
              <wide path="Second" parent="../Last" />
              <wide path="Third" parent="../Last" />
            </object>
            """), ("templates/user.xml", """
            <use template="popup" name="User"><wide path="Part"><TestPiece Speed="3" /></wide></use>
            """), ("templates/bad.xml", """
            <object name="Bad">
              <TestPiece />
              <wide angle="3"><TestPiece Next="." Sped="1" /><TestShop Best.Count="1" /></wide>
            </object>
            """));
        // The user template adds a wide Speed of 3 for a part to which the popup gives 2, so the
        // later result shows which of them wins.
        var popup = Entity.Spawn(Assets.Load<SceneObject>("user")!);
        var (shop, part) = (popup.Get<TestShop>()!, popup.Child("Part")!.Get<TestPiece>()!);
        string Names(SceneObject parent) => string.Join(' ', parent.Children.ToArray().Select(child => child.Name));
        (Vector3, int, bool, float, string) Now() =>
            (popup.LocalPosition, shop.Best.Count, part.Owner.Active, part.Speed, Names(popup) + " | " + Names(popup.Child("Last")!));
        void Resize(int width)
        {
            // The size changes first and a frame runs with it. Only then does the test raise the
            // event itself.
            host.Resize(width, 800);
            host.Run(frames: 1);
            Ui.RaiseScreenResized();
        }

        // Here that is position (1, 2, 0), count 5, an active part with speed 1, and all four
        // children still under the popup.
        var narrow = Now();
        Resize(1600);
        Assert.That(Now(), Is.EqualTo((new Vector3(3, 4, 0), 9, false, 3f, "Part Last | Second Third")));
        // The wide form gives 3. The event comes again at an unchanged width, so a 7 that survives
        // shows that the form isn't applied a second time.
        part.Speed = 7;
        Ui.RaiseScreenResized();
        Assert.That(part.Speed, Is.EqualTo(7), "what code has changed since stays");
        // Now reads these variables, so pointing them at the copy makes it report on the copy.
        // Going narrow then has to bring the speed back to 1, although it was copied as 7.
        popup = Entity.Spawn(popup);
        (shop, part) = (popup.Get<TestShop>()!, popup.Child("Part")!.Get<TestPiece>()!);
        Resize(600);
        Assert.That(Now(), Is.EqualTo(narrow), "a copy of the wide form knows the narrow one");

        var error = Assert.Throws<ContentException>(() => Assets.Load<SceneObject>("bad"))!;
        // Only the number of lines is checked, not their wording.
        Assert.That(error.Message.Split('\n'), Has.Length.EqualTo(4));
    }

    [Test]
    public void Reads_records_lists_of_records_maps_and_shared_infos()
    {
        using var host = Start(("templates/shop.xml", """
            <object name="Shop">
              <TestShop Best.Count="5">
                <Prices>
                  <item Name="ruby" Count="2" />
                  <SpecialPrice Name="gold" Extra="9" />
                </Prices>
                <Stock><item key="Round" value="4" /></Stock>
              </TestShop>
              <TestCandy Hits="3" Name="drop" Left="2" />
            </object>
            """));
        var shop = Assets.Load<TestShop>("shop")!;
        Assert.That((shop.Best.Name, shop.Best.Count), Is.EqualTo(("best", 5)), "what the constructor made is changed, not replaced");
        // An item becomes the list's own element type, while another tag names a class derived
        // from it. Gold gives no count and so keeps the 1 that Price starts with.
        Assert.That(shop.Prices.Select(price => (price.Name, price.Count, (price as SpecialPrice)?.Extra)),
            Is.EqualTo(new[] { ("ruby", 2, (int?)null), ("gold", 1, 9) }));
        Assert.That(shop.Stock[TestKind.Round], Is.EqualTo(4));
        var candy = shop.Get<TestCandy>()!;
        // One tag fills two objects: Hits and Name go to the info that the constructor takes, Left
        // to the component itself.
        Assert.That((candy.Facts.Hits, candy.Facts.Name, candy.Left), Is.EqualTo((3, "drop", 2)));
        // Spawning copies the component but not its info, so both refer to the same one.
        Assert.That(Entity.Spawn(shop).Get<TestCandy>()!.Facts, Is.SameAs(candy.Facts));
    }

    [Test]
    public void A_template_inside_a_template_keeps_what_is_not_changed()
    {
        using var host = Start(
            ("templates/ui/button.xml", """
                <object name="Button">
                  <TestPiece Speed="1" Moves="2" Next="Label" />
                  <object name="Label" id="own"><TestPiece Label="old" /></object>
                </object>
                """),
            ("templates/popup.xml", """
                <object name="Popup">
                  <use template="ui/button" name="Yes" position="5,0">
                    <TestPiece Moves="7" />
                    <part path="Label"><TestPiece Label="yes" Next="../.." /></part>
                    <object name="Mark" />
                  </use>
                  <use template="ui/button" name="No" id="own" />
                  <TestPiece Next="#own" />
                </object>
                """));
        var popup = Assets.Load<SceneObject>("popup")!;
        SceneObject yes = popup.Child("Yes")!, no = popup.Child("No")!;
        // Speed comes from the button, Moves from the change made where it is used, and the
        // position from the use tag.
        Assert.That((yes.Get<TestPiece>()!.Speed, yes.Get<TestPiece>()!.Moves, yes.LocalPosition.X), Is.EqualTo((1f, (int?)7, 5f)));
        // The reference leads to the label of this copy, not to the one in the button's template.
        Assert.That(yes.Get<TestPiece>()!.Next!.Owner, Is.SameAs(yes.Child("Label")));
        // A change to one use must not show in the other.
        Assert.That((yes.Child("Label")!.Get<TestPiece>()!.Label, no.Child("Label")!.Get<TestPiece>()!.Label),
            Is.EqualTo(("yes!", "old!")));
        // The tag inside the use changes the component that is already there and doesn't add a
        // second.
        Assert.That(yes.GetAll<TestPiece>(), Has.Count.EqualTo(1));
        Assert.That(yes.Child("Mark"), Is.Not.Null);
        Assert.That(popup.Get<TestPiece>()!.Next!.Owner, Is.SameAs(no), "a template's ids are its own");
    }

    [Test]
    public void Templates_may_refer_to_each_other()
    {
        using var host = Start(
            ("templates/a.xml", """<object name="A"><TestPiece Next="template:b" /></object>"""),
            ("templates/b.xml", """<object name="B"><TestPiece Next="template:a" /></object>"""));
        var a = Assets.Load<TestPiece>("a")!;
        // Each template is needed to finish the other, so a template has to be findable before its
        // references are resolved, or loading would never end. Both ways round must give the same
        // two objects.
        Assert.That(a.Next!.Next, Is.SameAs(a));
        Assert.That(Assets.Load<TestPiece>("b"), Is.SameAs(a.Next));
    }

    /// <summary>
    /// Each case becomes the third line of a file named broken, within Root and beside an object
    /// named Empty. That is why one case can use the template itself, and why Empty is found but
    /// has no TestPiece.
    /// </summary>
    [TestCase("""<TestPeice />""", "unknown component <TestPeice>, did you mean TestPiece?")]
    [TestCase("""<TestPiece Sped="1" />""", "TestPiece has no field 'Sped', did you mean Speed?")]
    [TestCase("""<TestPiece Speed="fast" />""", "Speed: 'fast' is no number")]
    [TestCase("""<TestPiece Moves="1.5" />""", "Moves: '1.5' is no whole number of this size")]
    [TestCase("""<TestPiece Form="Flat" />""", "Form: unknown TestKind 'Flat', known are Square, Round")]
    [TestCase("""<TestPiece Tint="red" />""", "Tint: 'red' is no colour, write #rrggbb or #rrggbbaa")]
    [TestCase("""<TestPiece Place="1" />""", "Place: '1' should be 3 numbers with commas between them")]
    [TestCase("""<TestPiece Next="Nobody" />""", "Next: Root finds no object 'Nobody'")]
    [TestCase("""<TestPiece Next="Empty" />""", "Next: Empty has no TestPiece")]
    [TestCase("""<TestPiece Next="template:none" />""", "Next: no template 'none'")]
    [TestCase("""<TestPiece OnTouch="Empty:Count" />""", "OnTouch: no component of Empty has a method Count()")]
    [TestCase("""<TestPiece Picture="none" />""", "Picture: no sprite 'none'")]
    [TestCase("""<TestPiece Title="none" />""", "Title: no text 'none'")]
    [TestCase("""<TestPiece State="1" />""", "TestPiece has no field 'State'")]
    [TestCase("""<TestCandy />""", "TestCandyInfo needs 'Name'")]
    [TestCase("""<use template="none" />""", "no template 'none'")]
    [TestCase("""<use template="broken" />""", "template 'broken' contains itself: broken")]
    [TestCase("""<part path="Nobody" />""", "Root has no part 'Nobody'")]
    [TestCase("""<object colour="1" />""",
        "<object> has no attribute 'colour', known are name, id, position, angle, angles, scale, active, layer, tag")]
    public void Faults_name_file_line_and_what_is_wrong(string line, string message)
    {
        // Check reports faults one by one instead of throwing. The expected one only has to be
        // among them, as a line may cause others too.
        var faults = new List<string>();
        Write(("templates/broken.xml", $"<object name=\"Root\">\n  <object name=\"Empty\" />\n  {line}\n</object>"))
            .Check((file, at, fault) => faults.Add($"{Path.GetFileName(file)}:{at}: {fault}"));
        Assert.That(faults, Does.Contain($"broken.xml:3: {message}"));
    }

    [Test]
    public void Text_tables_are_read_and_checked()
    {
        // Holds a comma, a line break and doubled quotes inside one quoted cell, both kinds of
        // line ending, an empty line, a repeated key and a row with a cell too many.
        const string Table = "Key,English,German\r\nHello,\"Hi,\nyou \"\"there\"\"\",Hallo\r\n\r\nBye,See you\nBye,,x\nCome,a,b,c";
        // The empty line is left out, but the repeated key stays, since finding it is left to
        // Check.
        Assert.That(TextTable.Keys(Table), Is.EqualTo(new[] { "Hello", "Bye", "Bye", "Come" }));
        Write(("texts/A.csv", Table), ("texts/B.csv", "Key,English\nHello,Again\nOpen,\"Never\nLost,Too"));
        var faults = new List<string>();
        TextTable.Check(Directory.GetFiles(Path.Combine(folder, "texts")), (_, line, message) => faults.Add($"{line}: {message}"));
        Assert.That(faults, Is.EqualTo(new[]
        {
            "6: text 'Bye' is empty in the first language", "6: text 'Bye' stands twice, first in line 5 of A.csv",
            "7: text 'Come' has 3 cells for 2 languages: put a text with commas in quotes",
            "2: text 'Hello' stands twice, first in line 2 of A.csv", "3: the quotes never close, so all texts from here on are lost",
        }));
    }
}

public enum TestKind { Square, Round }

/// <summary>
/// Has a field for each kind of value that an attribute can hold, from numbers and colours to
/// references and handlers.
/// </summary>
public sealed class TestPiece : Component
{
    public float Speed;
    public int? Moves;
    public TestKind Form;
    public Color Tint;
    public Vector3 Place;
    public List<string> Words = [];
    public TestPiece? Next;
    public SceneObject? Home;
    public SceneObject[] Friends = [];
    [SpriteRef] public string Picture = "";
    [TextKey] public string Title = "";
    /// <summary>
    /// Public, yet a file may not set it: the attribute is reported like an unknown one. Count
    /// raises it, which lets a test see that a handler ran.
    /// </summary>
    [NotStored] public int State;
    /// <summary>
    /// Starts at 1, so that a 7 read from a file can be told apart from a value that was never set.
    /// </summary>
    [Stored] readonly int hidden = 1;
    [Stored] string label = "";

    public AnimationCurve? Path;
    public HandlerList OnTouch { get; } = new();
    /// <summary>
    /// Private and found by its name in the markup, so renaming it breaks the handlers in the
    /// tests.
    /// </summary>
    void Count() => State++;

    public int Hidden => hidden;
    /// <summary>
    /// The added mark shows how often the setter ran: a label read once ends in a single one.
    /// </summary>
    public string Label { get => label; set => label = value + "!"; }
}

public sealed class TestShop : Component
{
    /// <summary>
    /// The name is given here only, so a reader that replaced the object instead of changing it
    /// would lose it.
    /// </summary>
    public Price Best = new() { Name = "best" };
    public List<Price> Prices = [];
    public Dictionary<TestKind, int> Stock = [];
}

[Data]
public class Price
{
    public string Name = "";
    public int Count = 1;
}

/// <summary>
/// Can stand in a list of Price, which tests that a tag may choose a derived class.
/// </summary>
public sealed class SpecialPrice : Price
{
    public int Extra;
}

[Shared]
public sealed class TestCandyInfo
{
    /// <summary>
    /// Being required, it must be in the markup: a TestCandy tag without it is reported as a fault.
    /// </summary>
    public required string Name { get; init; }
    public int Hits { get; init; } = 1;
}

/// <summary>
/// Takes its info through the constructor, so the info has to be read before the component can be
/// made.
/// </summary>
public sealed class TestCandy(TestCandyInfo info) : Component
{
    public int Left;
    public TestCandyInfo Facts => info;
}
