using System.Text;
namespace Mirelglow.Tests;

/// <summary>Which text the player reads, in which language.</summary>
public class TextTests
{
    Host host;

    [SetUp]
    public void Start()
    {
        host = Host.Headless();
    }

    [TearDown] public void End() => host.Dispose();

    static void Tables(string game, string engine = "") =>
        Localization.loadFunction = name => name switch
        {
            "Localization" => Encoding.UTF8.GetBytes(game),
            "EngineLocalization" when engine != "" => Encoding.UTF8.GetBytes(engine),
            _ => null,
        };

    [Test]
    public void Cells_hold_commas_quotes_and_line_ends()
    {
        Tables("LanguageEnglish,English,Russian\r\n\r\nA,\"one, \"\"two\"\"\r\nthree\",раз\\nдва\r\nB,b,\r\n,heading,\r\nC\r\nD,\"never closed\r\n");
        Assert.That(Localization.Get("A"), Is.EqualTo("one, \"two\"\nthree"));
        Localization.language = "Russian";
        Assert.That((Localization.Get("A"), Localization.Get("B"), Localization.Get("C"), Localization.Has("D")),
            Is.EqualTo(("раз\nдва", "b", "C", false)));
    }

    [Test]
    public void The_shared_table_fills_only_what_the_game_lacks()
    {
        Tables("LanguageEnglish,English,Russian\nYes,Yes!,\nNo,No!,Нет!",
            "LanguageEnglish,Russian,German,English\nYes,Да,Ja,Yes\nNo,Нет,Nein,No\nClose,Закрыть,Zu,Close");
        Assert.That((Localization.Get("Yes"), Localization.Get("Close")), Is.EqualTo(("Yes!", "Close")));
        Localization.language = "Russian";
        Assert.That((Localization.Get("Yes"), Localization.Get("No"), Localization.Get("Close")), Is.EqualTo(("Да", "Нет!", "Закрыть")));
        Assert.That(Localization.knownLanguages, Is.EqualTo(new[] { "English", "Russian" }));
    }

    [TestCase("Russian", null, "Russian")]
    [TestCase("Swedish", null, "English", Description = "no texts for it")]
    [TestCase("Klingon", null, "English")]
    [TestCase("Catalan Russian English", null, "Russian", Description = "what he reads next")]
    [TestCase("Spanish Russian", null, "Russian", Description = "there are texts for the first, but it is not offered")]
    [TestCase("Russian", "English", "English", Description = "the player's choice wins")]
    [TestCase("English", "Elvish", "English")]
    public void The_language_is_the_players_or_the_devices(string device, string? stored, string expected)
    {
        ((MemoryPlatform)host.Platform).SystemLanguages = device.Split(' ');
        The.languageSetup.AllowedLaunguages.Remove(Language.Spanish);
        if (stored != null) Store.Set("Language", stored);
        Assert.That(Localization.Get("Play"), Is.EqualTo(expected == "Russian" ? "Играть" : "Play"), "whoever asks first");
        CustomLocalization.Check();
        Assert.That((Localization.language, The.languageSetup.CurrentLanguage.ToString(), Store.Get("Language", "")),
            Is.EqualTo((expected, expected, expected)));
    }

    [Test]
    public void A_switch_reaches_labels_and_listeners_and_an_unknown_language_harms_nothing()
    {
        host.Stage.Load("Menu");
        The.languageSetup.AllowedLaunguages.IntersectWith([Language.English, Language.Russian]);
        host.Run(frames: 3);
        var label = Stage.FindActive("Play")!.InChildren<LabelWidget>()!;
        int changes = 0;
        LanguageUtils.onLanguageChange += () => changes++;
        LanguageUtils.ChangeLanguage();
        Assert.That((label.Text, The.languageSetup.CurrentLanguage), Is.EqualTo(("Играть", Language.Russian)));
        LanguageUtils.ChangeLanguage();
        Assert.That((label.Text, The.languageSetup.CurrentLanguage), Is.EqualTo(("Play", Language.English)));
        Assert.That(changes, Is.GreaterThanOrEqualTo(2));
        Localization.language = "Klingon";
        Assert.That(Localization.Get("Play"), Is.EqualTo("Play"));
    }

    [Test]
    public void Texts_follow_the_hand_the_replacements_and_the_arguments()
    {
        Tables("LanguageEnglish,English,Russian\nTap,Click it,Жми\nTap Mobile,Tap it,\nWin,Victory {0} {1}\nBroken,{0");
        Assert.That(Localization.Get("Tap"), Is.EqualTo("Click it"));
        Glow.Ui.ControlScheme = ControlScheme.Touch;
        Assert.That(Localization.Get("Tap"), Is.EqualTo("Tap it"));
        Localization.language = "Russian";
        Assert.That(Localization.Get("Tap"), Is.EqualTo("Жми"), "better than another language");
        Localization.ReplaceKey("Win", "Hurray {0}");
        Assert.That(Localization.Format("Win", 1.5f), Is.EqualTo("Hurray 1,5"));
        Localization.ClearReplacements();
        host.Log.AllowError("string.Format");
        Assert.That((Localization.Format("Win", 1), Localization.Format("Broken", 1)),
            Is.EqualTo(("Win", "Broken")), "a place without an argument");
    }

    [Test]
    public void Single_texts_can_be_written_also_in_a_language_that_the_tables_lack()
    {
        Tables("LanguageEnglish,English\nYes,Yes!\nTap Mobile,Tap it");
        Assert.That((Localization.Exists("Yes"), Localization.Exists("Tap"), Localization.Exists("No")), Is.EqualTo((true, true, false)));
        Localization.Set("German", "No", "Nein");
        int told = 0;
        Localization.onLocalize = () => told++;
        Localization.language = "German";
        Assert.That((Localization.Get("No"), Localization.Get("Yes"), told), Is.EqualTo(("Nein", "Yes!", 1)));
    }

    [TestCase("English", "0 moves, 1 move, 2 moves, 5 moves, 11 moves, 21 moves, 22 moves, 112 moves")]
    [TestCase("Russian", "0 ходов, 1 ход, 2 хода, 5 ходов, 11 ходов, 21 ход, 22 хода, 112 ходов")]
    [TestCase("Polish", "0 ruchów, 1 ruch, 2 ruchy, 5 ruchów, 11 ruchów, 21 ruchów, 22 ruchy, 112 ruchów")]
    [TestCase("Latvian", "0 gājienu, 1 gājiens, 2 gājieni, 5 gājieni, 11 gājienu, 21 gājiens, 22 gājieni, 112 gājienu")]
    [TestCase("French", "0 coup, 1 coup, 2 coups, 5 coups, 11 coups, 21 coups, 22 coups, 112 coups")]
    [TestCase("Japanese", "0手, 1手, 2手, 5手, 11手, 21手, 22手, 112手")]
    public void Numbers_take_their_word_in_the_right_form(string language, string expected)
    {
        Localization.language = language;
        var words = new[] { 0, 1, 2, 5, 11, 21, 22, 112 }.Select(number => LanguageUtils.GetUnits(number, "Moves", "{0} {1}"));
        Assert.That(string.Join(", ", words).Replace('\u00A0', ' '), Is.EqualTo(expected));
    }

    [Test]
    public void A_word_can_hold_its_number()
    {
        Tables("LanguageEnglish,English,Korean\nMovesPlu,moves,이동 {0}번");
        Localization.language = "Korean";
        Assert.That(LanguageUtils.GetUnits(12500, "Moves", "{0} {1}"), Is.EqualTo("이동 12,500번"));
    }

    [TestCase("Russian", 1, "1 ход!")] [TestCase("Russian", 3, "3 хода!")] [TestCase("Russian", 10, "10 ходов!")]
    [TestCase("English", 1, "1 move!")] [TestCase("English", 3, "3 moves!")] [TestCase("English", 10, "10 moves!")]
    public void A_text_can_hold_the_forms_of_its_own_words(string language, int number, string expected)
    {
        Tables("LanguageEnglish,English,Russian\nMore,{0} {0:move|moves}!,{0} {0:ход|хода|ходов}!");
        Localization.language = language;
        Assert.That(Localization.Format("More", number), Is.EqualTo(expected));
    }

    [TestCase("English", "9999|1,234,567|1.5|$2.99|12,500")]
    [TestCase("German", "9999|1.234.567|1,5|2,99 $|12.500")]
    [TestCase("Russian", "9999|1_234_567|1,5|2,99 $|12_500", Description = "with blanks at which no line ends")]
    public void Numbers_are_written_as_the_language_does(string language, string expected)
    {
        Localization.language = language;
        string[] written =
        [
            Numbers.Write(9999), Numbers.Write(1234567), Numbers.Write(1.5f),
            Localization.Format("store_item_name_template", 2.99f), Localization.Format("ScoreStarFormat1", 12500),
        ];
        Assert.That(string.Join('|', written).Replace('\u00A0', '_'), Is.EqualTo(expected));
        Assert.That((Numbers.TryRead(written[1], out int read), read), Is.EqualTo((true, 1234567)), "a counter runs on from what it shows");
    }

    [TestCase(3725, "1 hour 2 minutes 5 seconds")]
    [TestCase(3600, "1 hour")]
    [TestCase(60, "1 minute")]
    [TestCase(0, "0 seconds")]
    [TestCase(65, "1分5秒", "Japanese")]
    [TestCase(65, "1분 5초", "Korean")]
    [TestCase(65, "1 دقیقه و 5 ثانیه", "Persian")]
    public void A_duration_in_words(float seconds, string expected, string language = "English")
    {
        Localization.language = language;
        Assert.That(LanguageUtils.ToFullStringTime(seconds).Replace('\u00A0', ' '), Is.EqualTo(expected));
    }

    [Test]
    public void Newer_tables_serve_for_this_run_and_an_error_page_changes_nothing()
    {
        File.WriteAllText(Path.Combine(Device.DataFolder, "settings.json"), "{\"spreadsheetsUrl\":\"https://sheets\"}");
        The.config.localizationDocId = The.config.engineLocalizationDocId = "doc";
        (The.config.localizationTabId, The.config.engineLocalizationTabId) = ("1", "2");
        string newer = System.Text.Encoding.UTF8.GetString(Localization.ReadInstalledTable("Localization")!)
            .Replace("\"LanguageEnglish\"", "LanguageEnglish").Replace("\n\"Play\",\"Play\"", "\nPlay,Off we go");
        host.Answer("gid=1", newer, afterFrames: 5);
        host.Answer("gid=2", "<html>Sorry</html>");
        host.Log.AllowError("First word mismatch");
        CustomLocalization.Check();
        host.Run(frames: 3);
        Assert.That(Localization.Get("Play"), Is.EqualTo("Play"));
        host.Run(frames: 6);
        Assert.That((Localization.Get("Play"), Localization.Get("Close")), Is.EqualTo(("Off we go", "Close")));

        host.Answer("gid=1", newer.Replace("Off we go", "Away")[..^2000]);
        LocalizationsDownloader.RedownloadLocalizationsOnlyToCacheAndResources();
        host.Run(frames: 3);
        Assert.That(Localization.Get("Play"), Is.EqualTo("Off we go"), "a table that was cut short");
    }
}
