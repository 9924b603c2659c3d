/*
 * Builds one small place from a text and a kit of drawn pieces, then checks the faults, the
 * landscape that comes out and what is built again. MakeKit lays out palettes and pieces in a
 * temporary folder before a test. Build writes the given text as the place, runs the whole content
 * build and returns the printed faults. The tests vary the constant Place by replacing bits of it
 * or by changing a piece of the kit between two builds.
 */
using System.Numerics;
using ContentTool;

namespace Glow.Tests;

public class PlaceBuildTests
{
    /// <summary>
    /// The fault cases count lines in this text: the piece that heals is on 6, the night's piece on
    /// 7 and the levels on 11 and 12. A line put in or taken out shifts their numbers. The way runs
    /// from y 1600 to 0, so walking on means a smaller y.
    /// </summary>
    const string Place = """
        <place bounds="-700 0 1420 1600" card="360 800" switches="night">
          <ground>
            <put sprite="block" at="-200 1400  -200 860  -200 100" />
          </ground>
          <things>
            <put sprite="block" heals="1" at="500 1100" />
            <with when="night"><put sprite="block" until="2" at="500 700" /></with>
          </things>
          <marks>
            <way points="360 1600  360 0" />
            <level at="360 1100" />
            <level at="360 700" />
          </marks>
        </place>
        """;

    string folder = "";

    string Built => Path.Combine(folder, "built");

    [SetUp]
    public void MakeKit()
    {
        folder = Directory.CreateTempSubdirectory("place").FullName;
        Directory.CreateDirectory(Path.Combine(folder, "content/art/atlases"));
        Write("kit/palettes.xml",
            """<palettes><palette name="marsh" leaf="#00FF00" /><palette name="ruined" leaf="#404080" /></palettes>""");
        foreach (string piece in (string[])["block", "glow", "spark"]) WritePiece(piece, "#00FF00");
    }

    [TearDown] public void RemoveFolder() => Directory.Delete(folder, recursive: true);

    [TestCase("360 700\" />", "360 1000\" />", 12, "overlaps the level of line 11")]
    [TestCase("360 700\" />", "460 700\" />", 12, "beside the road")]
    [TestCase("360 700\" />", "360 1240\" />", 12, "order of walking")]
    [TestCase("360 700\" />", "360 100\" />", 12, "would cover it")]
    [TestCase("360 700\" />", "360 700\" /><object name=\"a\" at=\"99 900\" /><object name=\"b\" at=\"99 900\" />", 12,
        "overlaps the object of line 12")]
    [TestCase("heals=\"1\"", "", 11, "heals nothing")]
    [TestCase("until=\"2\"", "until=\"2\" from=\"3\"", 7, "no level of this place")]
    [TestCase("when=\"night\"", "when=\"day\"", 7, "unknown switch 'day'")]
    [TestCase("heals=\"1\"", "heals=\"1\" sise=\"2\"", 6, "'sise' means nothing")]
    [TestCase("block\" heals", "brick\" heals", 6, "no piece 'brick'")]
    [TestCase("-200 100\"", "-200\"", 3, "needs at")]
    [TestCase("<ground>", "<ground><group sprites=\"block\" at=\"0 0\" gap=\"0\" on=\"air\" />", 2, "needs gap")]
    public void A_fault_is_told_with_its_line(string right, string wrong, int line, string message) =>
        Assert.That(Build(Place.Replace(right, wrong)),
            Has.Length.EqualTo(1).And.All.StartsWith($"content/places/1-test/place.xml:{line}: ").And.All.Contains(message));

    /// <summary>
    /// The letters are the three ground blocks from the start of the way to its end, then the piece
    /// with heals, then the night's piece. With one win the block at 860 turns from R to H, the one
    /// at 100 only with two. The night's piece is missing without night and, by its until="2",
    /// after the second win.
    /// </summary>
    [TestCase(0, 0, "HRR R -")]
    [TestCase(0, 1, "HRR R R")]
    [TestCase(1, 1, "HHR H H")]
    [TestCase(2, 1, "HHH H -")]
    public void The_border_follows_the_wins_and_named_things_follow_their_own(int won, int night, string looks)
    {
        Assert.That(Build(Place), Is.Empty);
        var landscape = Landscape.Read(File.ReadAllBytes(Path.Combine(Built, "places/place-1.landscape")));
        // Conditions and health read their input by position, so wins must come first and the
        // night second.
        float[] channels = [won, night];

        Assert.That($"{Look(-200, 1400)}{Look(-200, 860)}{Look(-200, 100)} {Look(500, 1100)} {Look(500, 700)}", Is.EqualTo(looks));

        char Look(float x, float y)
        {
            // Finds the stamp by its exact place and throws if there is none. A hidden piece still
            // has its stamp, as hiding is left to the conditions.
            var stamp = landscape.Stamps.First(candidate => candidate.At == new Vector2(x, y));
            // The landscape keeps its conditions in one list, from which a stamp owns Count
            // entries beginning at First. A single one that yields 0 hides the stamp.
            if (landscape.Conditions.Skip(stamp.Conditions.First).Take(stamp.Conditions.Count)
                .Any(condition => condition.At(channels) == 0))
                return '-';
            // Only a health of exactly 0 or 1 has a letter; a value between them gives '?', which
            // no case expects.
            return stamp.Health.At(channels) switch { 0 => 'R', 1 => 'H', _ => '?' };
        }
    }

    [Test]
    public void A_place_is_built_again_only_when_something_of_it_has_changed()
    {
        string Page() => AtlasFile.Read(Path.Combine(Built, "atlases/place-1.atlas")).Pages[0].Path;
        Build(Place);
        string first = Page();
        // Deleting the page leaves a trace: if the next build painted the place again, the file
        // would be back.
        File.Delete(first);

        Build(Place);
        Assert.That(Page(), Is.EqualTo(first).And.Not.Exist);

        // The place's own text stays the same, so the new page shows that a change in the kit
        // counts as a change of the place.
        WritePiece("block", "#FF0000");
        Build(Place);
        Assert.That(Page(), Is.Not.EqualTo(first).And.Exist);
    }

    void WritePiece(string name, string fill) =>
        Write($"kit/{name}.svg",
            $"<svg xmlns='http://www.w3.org/2000/svg' viewBox='-8 -16 16 16'><rect x='-8' y='-16' width='16' height='16' fill='{fill}'/></svg>");

    void Write(string path, string text)
    {
        string file = Path.Combine(folder, "content/places", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    string[] Build(string place)
    {
        // The number that begins the folder's name goes into the results, which are called
        // place-1.
        Write("1-test/place.xml", place);
        var build = new ContentBuild(Path.Combine(folder, "content"), Built, null);
        build.Run(checksAgain: true);
        var text = new StringWriter();
        build.Report.Print(text);
        return text.ToString().Split('\n', StringSplitOptions.RemoveEmptyEntries);
    }
}
