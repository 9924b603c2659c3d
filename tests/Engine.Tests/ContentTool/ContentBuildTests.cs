/*
 * Builds small content folders in a temporary directory and checks the outcome on both sides: the
 * faults that the build reports and what a ContentFolder loads from the result. Write puts sources
 * under "content", Build runs a ContentBuild into "built" beside it and returns its verdict with
 * the printed faults, one string a line. Several tests build more than once in the same folder,
 * because what is kept, renewed or refused the second time is the point. The tests of texts call
 * TextJoin and TranslationCheck directly.
 */
using System.Numerics;
using ContentTool;

namespace Glow.Tests;

public class ContentBuildTests
{
    string folder = "";

    [SetUp] public void MakeFolder() => folder = Directory.CreateTempSubdirectory("build").FullName;

    [TearDown] public void RemoveFolder() => Directory.Delete(folder, recursive: true);

    void Write(string path, string text)
    {
        string file = Path.Combine(folder, "content", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    /// <summary>
    /// Without a place the square fills its view box of 16 units, so that its pixels have the same
    /// colour up to the border.
    /// </summary>
    static string Square(string fill, string place = "x='0' y='0' width='16' height='16'") =>
        $"<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 16 16'><rect {place} fill='{fill}'/></svg>";

    (bool IsSound, string[] Faults) Build(string? game = null)
    {
        // With a path in game, the build can compare the components named in scenes and templates
        // with the types of that assembly.
        var build = new ContentBuild(Path.Combine(folder, "content"), Path.Combine(folder, "built"), game);
        bool isSound = build.Run();
        var text = new StringWriter();
        build.Report.Print(text);
        return (isSound, text.ToString().Split('\n', StringSplitOptions.RemoveEmptyEntries));
    }

    [Test]
    public void Drawings_become_sprites_under_the_names_of_the_plan()
    {
        // In the set, the attribute's name stands for {color} in the file and its value in the
        // sprite's name: red.svg becomes NormalRed1 and SameRed1. The pattern "*.svg" fits green
        // and red as well, but takes only what no other line has used.
        Write("art/atlases/candy.xml", """
            <atlas name="candy" unit="8">
              <set name="color" green="Green0" red="Red1" />
              <sprite name="Normal{color} Same{color}" file="{color}.svg" size="8" border="1 2 3 4" pivot="0.5 0" />
              <sprite name="my-*" file="*.svg" />
            </atlas>
            """);
        Write("art/green.svg", Square("#00ff00"));
        Write("art/red.svg", Square("#ff0000"));
        Write("art/blue.svg", Square("#0000ff"));
        Write("art/atlases/face.xml", """<atlas name="face" trim="true"><sprite name="mouth" file="faces/mouth.svg" /></atlas>""");
        Write("art/faces/mouth.svg", Square("#ffffff", "x='4' y='10' width='8' height='2'"));
        Assert.That(Build().Faults, Is.Empty);

        var content = new ContentFolder(Path.Combine(folder, "built"), new ContentTypes());
        Sprite Get(string name) => (Sprite)content.Load(name, typeof(Sprite))!;
        // There is no "my-green" or "my-red", since those files already have their sprites.
        Assert.That(content.Atlases.First(atlas => atlas.Name == "candy").Names,
            Is.EquivalentTo(new[] { "NormalGreen0", "NormalRed1", "SameGreen0", "SameRed1", "my-blue" }));
        var red = Get("NormalRed1");
        // Eight pixels at unit 8 make a world size of 1. The second and fourth numbers of the
        // border change places, from 1 2 3 4 to 1 4 3 2.
        Assert.That((red.Size, red.WorldSize, red.Border, red.Pivot),
            Is.EqualTo((new Vector2(8), Vector2.One, new Vector4(1, 4, 3, 2), new Vector2(0.5f, 0))));
        Assert.That(Get("SameRed1").Area, Is.EqualTo(red.Area), "two names, one picture");
        // Area and GetPixel count rows from opposite sides, so the row is turned round: y + 2 is
        // two rows outside the area, as x - 2 is two columns outside.
        int x = (int)red.Area.X, y = red.Texture.Height - 1 - (int)red.Area.Y;
        Assert.That((red.Texture.GetPixel(x, y), red.Texture.GetPixel(x - 2, y + 2)),
            Is.EqualTo((new Color(1, 0, 0), new Color(1, 0, 0))), "the edge goes on beyond the picture");

        var mouth = Get("mouth");
        // Size stays that of the whole drawing, 16, while only the mouth is stored: 8 by 2 units
        // at two pixels a unit are 16 by 4. The inset is the trimmed margin, 10 above it and 4 on
        // the other sides, as 16 - 10 - 2 = 4 below.
        Assert.That((mouth.Size, mouth.Area.Size, mouth.Inset),
            Is.EqualTo((new Vector2(16), new Vector2(16, 4), new Vector4(4, 4, 4, 10))));
    }

    [Test]
    public void A_drawing_shows_other_files_and_follows_their_changes()
    {
        // Both parts call their paint "tone".
        static string Half(string color) => $"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 16">
              <linearGradient id="tone"><stop stop-color="{color}"/><stop offset="1" stop-color="{color}"/></linearGradient>
              <rect width="8" height="16" fill="url(#tone)"/>
            </svg>
            """;
        Write("art/atlases/flag.xml", """<atlas name="flag" density="1"><sprite file="flag.svg" /></atlas>""");
        Write("art/flag.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 16 16">
              <use href="parts/left.svg"/><use href="parts/right.svg" transform="translate(8 0)"/>
            </svg>
            """);
        Write("art/parts/left.svg", Half("#ff0000"));
        // Built while one part is still missing: the fault names the drawing that asks for it as
        // well as the file it lacks.
        Assert.That(Build().Faults, Has.Some.Contains("flag.svg").And.Contains("parts/right.svg, which does not exist"));

        // The first round supplies the missing part and the second repaints it. Neither touches
        // flag.svg, so the build has to notice the change through the reference.
        foreach (string color in new[] { "#00ff00", "#0000ff" })
        {
            Write("art/parts/right.svg", Half(color));
            Assert.That(Build().Faults, Is.Empty);
            var flag = (Sprite)new ContentFolder(Path.Combine(folder, "built"), new ContentTypes()).Load("flag", typeof(Sprite))!;
            // One pixel lies in the left part and one in the right. If the two paints called
            // "tone" were mixed up, both would have one colour.
            Assert.That((flag.Texture.GetPixel(6, 8), flag.Texture.GetPixel(14, 8)), Is.EqualTo((new Color(1, 0, 0), Color.Parse(color))));
        }
    }

    [Test]
    public void A_sprite_name_belongs_to_one_atlas()
    {
        Write("art/atlases/a.xml", """<atlas name="a"><sprite file="*.svg" /></atlas>""");
        Write("art/atlases/b.xml", """<atlas name="b"><sprite file="face.svg" /></atlas>""");
        Write("art/face.svg", Square("#ff0000"));
        // Atlas a comes first and keeps the name; the fault is put down to b, with the line of its
        // sprite.
        Assert.That(Build().Faults, Is.EqualTo(new[] { "content/art/atlases/b.xml:1: sprite 'face' stands in the atlas 'a' too" }));
    }

    [Test]
    public void Tables_of_texts_are_joined_by_the_names_of_their_languages()
    {
        // The quoted cell holds a comma, a line break and doubled quotes, which must survive the
        // joining. The last row has no key and is dropped as a mere heading.
        Write("texts/A.csv", "Key,English,German\nHello,\"Hi,\nyou \"\"there\"\"\",Hallo\n,= A heading =,");
        Write("texts/B.csv", "Key,English\nBye,Bye");
        Write("texts/languages/French.csv", "Key,French\nBye,Salut");
        TextJoin.Build(Path.Combine(folder, "content/texts"), Path.Combine(folder, "built"));
        // Columns stand in the order in which their languages first turn up. Bye gathers its cells
        // from two files, and its missing German stays an empty cell. The heading's key becomes
        // LanguageEnglish.
        Assert.That(TextTable.Rows(File.ReadAllText(Path.Combine(folder, "built/Localization.csv")))
            .Select(row => string.Join('|', row.Cells)),
            Is.EqualTo(new[] { "LanguageEnglish|English|German|French", "Hello|Hi,\nyou \"there\"|Hallo|", "Bye|Bye||Salut" }));
    }

    [Test]
    public void A_translation_has_the_keys_and_the_placeholders_of_its_original()
    {
        Write("texts/A.csv", "Key,English\nPay,Pay {0} [ruby] for {1}\nWin,Win {0}\nBye,Bye\nCoinsPlu,coins");
        // Pay shows that the order of placeholders is free. Win has the wrong one, Old has no
        // original, and Bye is left out. CoinsPlu may hold a {0} that its original lacks.
        Write("texts/languages/German.csv", "Key,German\nPay,{1} für [ruby] {0}\nWin,Gewinne {1}\nOld,Alt\nCoinsPlu,Münzen: {0}");
        var (report, told) = (new Report(folder), new StringWriter());
        TranslationCheck.Run(Path.Combine(folder, "content/texts"), report, isRelease: true);
        report.Print(told);
        // Turning the backslashes round lets the same expectation hold on systems with either kind
        // of path.
        Assert.That(told.ToString().Replace('\\', '/').Split(told.NewLine, StringSplitOptions.RemoveEmptyEntries), Is.EqualTo(new[]
        {
            "content/texts/A.csv:4: text 'Bye' is missing in German",
            "content/texts/languages/German.csv:3: text 'Win' in German holds '{1}' and must hold '{0}'",
            "content/texts/languages/German.csv:4: text 'Old' translates nothing",
        }));

        // A new report, as the first one already holds its three faults.
        report = new Report(folder);
        TranslationCheck.Run(Path.Combine(folder, "content/texts"), report, isRelease: false);
        Assert.That(report.Count, Is.EqualTo(2), "a missing translation can wait for the release");
    }

    [Test]
    public void Small_pictures_stay_while_their_scene_may_want_them()
    {
        Write("art/atlases/shop.xml", """<atlas name="shop"><sprite file="*.svg" /></atlas>""");
        Write("art/coin.svg", Square("#ffff00"));
        Write("art/ruby.svg", Square("#ff0000"));
        Write("scenes/Shop.xml", """<scene><object><SpriteRenderer Sprite="coin" /></object></scene>""");
        Write("scenes/Empty.xml", "<scene><object /></scene>");
        Assert.That(Build().Faults, Is.Empty);
        var content = new ContentFolder(Path.Combine(folder, "built"), new ContentTypes());
        using var host = Host.Headless();
        host.Use(content);
        var page = Assets.Load<Sprite>("coin")!.Texture;
        // Asks for the picture once, so that it is in memory before the scenes begin.
        page.Image(null);

        // Shop refers to the coin and Empty to nothing. The same 200 frames must therefore keep
        // the page in the first scene and free it in the second.
        Stage.LoadScene("Shop");
        host.Run(200);
        Assert.That(page.IsLoaded);
        Stage.LoadScene("Empty");
        host.Run(200);
        Assert.That(page.IsLoaded, Is.False);
    }

    [Test]
    public void A_large_picture_is_read_early_and_freed_when_a_whole_scene_went_without_it()
    {
        Write("art/atlases/land.xml", """<atlas name="land" apart="true"><sprite file="*.svg" /></atlas>""");
        Write("art/sky.svg", Square("#0000ff"));
        Write("art/sea.svg", Square("#00ff00"));
        Write("scenes/Beach.xml", """<scene><object><SpriteRenderer Sprite="land/sky" /></object></scene>""");
        Assert.That(Build().Faults, Is.Empty);
        var content = new ContentFolder(Path.Combine(folder, "built"), new ContentTypes());
        Texture Get(string name) => ((Sprite)content.Load(name, typeof(Sprite))!).Texture;

        // Reading goes on beside the test, so the call is repeated every 5 ms, for at most a
        // minute, until it returns 1 for finished.
        Assert.That(() => content.PreloadScene("Beach"), Is.EqualTo(1).After(60_000, 5));
        // 16 units at two pixels each are 32. The sea is in the same atlas but not in the scene,
        // and apart="true" gives it a texture of its own, which stays unread.
        Assert.That((Get("sky").Image(null).Width, Get("sea").IsLoaded), Is.EqualTo((32, false)));
        // Called twice on purpose: the picture was used since the start and survives the first
        // call, but nothing asks for it between the two, so the second frees it.
        content.ReleaseUnused();
        Assert.That(Get("sky").IsLoaded, "drawn in the scene that ends");
        content.ReleaseUnused();
        Assert.That(Get("sky").IsLoaded, Is.False);
        // A freed texture still answers: the pixel is blue although the picture was not in memory
        // a moment ago.
        Assert.That(Get("sky").GetPixel(0, 0), Is.EqualTo(new Color(0, 0, 1)));
    }

    [Test]
    public void Damaged_files_cost_a_line_each_and_the_game_goes_on()
    {
        Write("art/atlases/a.xml", """<atlas name="a"><sprite file="*.svg" /></atlas>""");
        Write("art/face.svg", Square("#ff0000"));
        Assert.That(Build().Faults, Is.Empty);
        string built = Path.Combine(folder, "built");
        // Spoils the files only after a sound build, so that the faults meet the running game and
        // not the content tool. Single also makes sure that the atlas has just one page.
        File.WriteAllText(Directory.GetFiles(built, "a-*.page", SearchOption.AllDirectories).Single(), "no page");
        File.WriteAllText(Path.Combine(built, "atlases/b.atlas"), "no atlas");
        File.WriteAllText(Path.Combine(built, "click.opus"), "no sound");

        using var host = Host.Headless();
        // The errors are expected here and are examined at the end, so they must not fail the run.
        host.FailsOnErrors = false;
        host.Use(new ContentFolder(built, new ContentTypes()));
        // The camera stands back from the face so that drawing really asks for the spoiled page.
        new SceneObject("eye") { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        new SceneObject("face").Add<SpriteRenderer>().Sprite = Assets.Load<Sprite>("face");
        // Three rounds meet the same damage again and again, yet the list below has room for a
        // single line per file.
        for (int i = 0; i < 3; i++)
        {
            host.Run();
            host.Draw().Dispose();
            Assert.That(Assets.Load<AudioClip>("click"), Is.Null);
        }
        Assert.That(host.Log.UnexpectedErrors.Select(error => error.Text),
            Is.EqualTo(new[] { "b.atlas", "a-", "click" }).Using<string, string>((text, part) => text.Contains(part)));
    }

    [Test]
    public void Only_what_has_changed_is_built_again()
    {
        Write("art/atlases/a.xml", """<atlas name="a"><sprite file="a/*.svg" /></atlas>""");
        Write("art/atlases/b.xml", """<atlas name="b"><sprite file="b/*.svg" /></atlas>""");
        Write("art/a/one.svg", Square("#ff0000"));
        Write("art/b/two.svg", Square("#ff0000"));
        Write("texts/Localization.csv", "Key,English\nHello,Hi");
        // The names of an atlas's pages differ when their pictures do, so comparing names tells
        // whether anything new was made.
        string Pages(string atlas) => string.Join(' ', Directory.GetFiles(Path.Combine(folder, "built/atlases"), atlas + "-*.page"));
        Build();
        var (a, b) = (Pages("a"), Pages("b"));
        File.Delete(Path.Combine(folder, "content/texts/Localization.csv"));
        // Only b gets a new picture, so its page names must change while those of a stay the same.
        Write("art/b/two.svg", Square("#00ff00"));
        Assert.That(Build().IsSound);
        Assert.That((Pages("a") == a, Pages("b") == b), Is.EqualTo((true, false)));
        Assert.That(File.Exists(Path.Combine(folder, "built/texts/Localization.csv")), Is.False);
    }

    [Test]
    public void All_faults_are_listed_with_file_and_line()
    {
        // The expected line numbers count from the first line of this text: the unknown attribute
        // is on 2, the repeated name on 3, the missing file on 4 and the unknown set on 5.
        Write("art/atlases/a.xml", """
            <atlas name="a">
              <sprite name="one" file="one.svg" colour="red" />
              <sprite name="one" file="one.svg" />
              <sprite name="two" file="two.svg" />
              <sprite name="x{kind}" file="one.svg" />
            </atlas>
            """);
        Write("art/one.svg", Square("#ff0000"));
        Write("art/atlases/b.xml", """<atlas name="b"><sprite file="b/*.svg" /></atlas>""");
        Write("art/b/broken.svg", "<svg viewBox='0 0 10 10'>\n<rect></svg>");
        Write("art/b/empty.svg", "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 10 10'/>");
        Write("templates/bad.xml", "<object>\n<Nothing /></object>");
        // The test's own assembly stands in the place of the game, so that the build has types to
        // look for <Nothing> among.
        var (isSound, faults) = Build(typeof(ContentBuildTests).Assembly.Location);
        Assert.That(isSound, Is.False);
        // Keeps a fault only up to its first comma or quote, so "a.xml:3: sprite 'one' ..." is
        // compared as "a.xml:3: sprite". The test is thus bound to file, line and kind of fault
        // but not to the full wording.
        Assert.That(faults.Select(fault => fault.Split(',', '\'')[0].Trim()), Is.EqualTo(new[]
        {
            "content/art/atlases/a.xml:2: unknown attribute", "content/art/atlases/a.xml:3: sprite", "content/art/atlases/a.xml:4: sprite",
            "content/art/atlases/a.xml:5: unknown set",
            "content/art/b/broken.svg:2: unreadable drawing: The", "content/art/b/empty.svg:1: the picture is empty",
            "content/templates/bad.xml:2: unknown component <Nothing>",
        }));
        // Nothing has changed since the failed build, which must still not count as up to date.
        Assert.That(Build().IsSound, Is.False, "a build with faults is not taken for done");
    }
}
