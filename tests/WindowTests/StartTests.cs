using System.Diagnostics;
using SkiaSharp;

namespace WindowTests;

public class StartTests
{
    string home = "";

    [SetUp] public void MakeHome() => home = Directory.CreateTempSubdirectory("home-").FullName;
    [TearDown] public void RemoveHome() => Directory.Delete(home, recursive: true);

    [Test]
    public void The_window_shows_the_game_answers_the_mouse_and_ends_cleanly()
    {
        using var screen = VirtualScreen.Open(width: 720, height: 1320);
        using var game = new GameProcess(screen.Name, home, "--scene", "Gallery");
        string window = FindWindow(screen, game);
        Assert.That(screen.Do("getwindowgeometry", window), Does.Contain("676x1203"), "upright like its screen");
        Until("it rests", game, () => Rests(screen));

        using var before = screen.Picture();
        Until("a click turns the page", game, () =>
        {
            screen.Do("mousemove", "--window", window, "338", "1118", "click", "1");
            Thread.Sleep(500);
            return ShareChanged(before, screen) > 0.1;
        });

        Assert.That(game.Terminate(), Is.Zero, game.Output);
        Assert.That(game.Output, Does.Not.Contain("Exception"));
    }

    [Test]
    public void A_data_folder_that_cannot_be_made_is_told_in_a_sentence_and_in_a_window_to_who_has_no_terminal()
    {
        using var screen = VirtualScreen.Open();
        string file = Path.Combine(home, "file");
        File.WriteAllText(file, "");
        using var game = new GameProcess(screen.Name, home: file);
        Until("a window tells it", game, () => CountColors(screen) > 2);
        screen.Do("mousemove", "640", "480", "key", "Return");
        Assert.That((game.WaitForEnd(), game.Output.Trim()), Is.EqualTo((1, game.Output.Split('\n')[0].Trim())));
        Assert.That(game.Output, Does.StartWith("Mirelglow can't use the folder"));
    }

    [Test]
    public void The_players_folder_is_for_one_run_without_options_and_remembers_its_window()
    {
        using var screen = VirtualScreen.Open(width: 1366, height: 768);
        string folder = Path.Combine(home, "Mirelglow");
        using (var trial = new GameProcess(screen.Name, home, "--level", "3", "--reached", "3"))
        {
            FindWindow(screen, trial);
            Assert.That(trial.Terminate(), Is.Zero, trial.Output);
            Assert.That(folder, Does.Not.Exist);
        }

        // As a player does who has a server's settings to put there.
        Directory.CreateDirectory(folder);
        using (var first = new GameProcess(screen.Name, home))
        {
            string window = FindWindow(screen, first);
            Assert.That(screen.Do("getwindowgeometry", window), Does.Contain("1284x684"), "wide like its screen");
            bool IsClosedToOthers() => OperatingSystem.IsWindows()
                || (File.GetUnixFileMode(folder) & (UnixFileMode.GroupExecute | UnixFileMode.OtherExecute)) == UnixFileMode.None;
            Assert.That(IsClosedToOthers());
            using var second = new GameProcess(display: null, home);
            Assert.That(second.WaitForEnd(), Is.Not.Zero);
            Assert.That(second.Output, Does.Contain("running already"));

            Assert.That(File.ReadAllText(Path.Combine(folder, "log.txt")), Does.Contain("Info: "));
            Assert.That(first.Output, Is.Empty, "A faultless first start prints nothing.");
            // Whoever deletes the folder in play gets it back, still closed to others and to a second run.
            Directory.Move(folder, folder + " in the wastebasket");    // in one step, for the game may be writing
            Until("it is there again", first, () => File.Exists(Path.Combine(folder, "saves.db")));
            using var third = new GameProcess(display: null, home);
            Assert.That((third.WaitForEnd(), IsClosedToOthers()), Is.EqualTo((second.WaitForEnd(), true)));

            screen.Do("windowsize", "--sync", window, "900", "650", "windowmove", "--sync", window, "120", "70");
            Assert.That(first.Terminate(), Is.Zero);
        }

        using var again = new GameProcess(screen.Name, home);
        string last = "";
        Until("the window stands", again, () => (last = screen.Do("search", "--onlyvisible", "--name", "^Mirelglow$")) != "");
        screen.CallFullScreen(last);                                   // to its end, and all the same it keeps its own size
        Assert.That(screen.Do("getwindowgeometry", FindWindow(screen, again)), Does.Contain("120,70").And.Contain("900x650"));
        Assert.That(again.Terminate(), Is.Zero);
        Assert.That(again.Output, Is.Empty, "Faultless play prints nothing.");
        string place = File.ReadAllText(Path.Combine(folder, "window.json"));
        Assert.That(place, Does.Contain("900").And.Contain("650").And.Contain("IsFullScreen"));
    }

    [Test]
    public void A_new_player_s_mouse_leads_from_the_menu_through_the_first_lesson_into_the_first_level()
    {
        using var screen = VirtualScreen.Open(width: 720, height: 1320);
        using var game = new GameProcess(screen.Name, home, "--developer");       // then it tells what it does
        string window = FindWindow(screen, game);
        // Half the design's size, for a software picture's sake.
        screen.Do("windowsize", window, "360", "640");
        // The menu's Play, and then the opening clip runs.
        ClickUntil("Going to map: FirstCampaign", [(180, 552)]);
        // Any click reads on, until Rodivav points at the cauldron.
        ClickUntil("Results Quest[MirelCauldron", [(320, 350)]);
        // The dock's Play, and wherever the start popup has its own.
        ClickUntil("Setting color for tutorial", [(180, 604), (180, 450), (180, 485), (180, 520)]);
        Assert.That(game.Terminate(), Is.Zero, game.Output);
        Assert.That(game.Output, Does.Not.Contain("Error").And.Not.Contain("Exception"));

        void ClickUntil(string line, (int X, int Y)[] points) => Until(line, game, () =>
        {
            foreach (var (x, y) in points) screen.Do("mousemove", "--window", window, $"{x}", $"{y}", "click", "1", "sleep", "1");
            return game.Output.Contains(line);
        });
    }

    [Test]
    public void Without_a_screen_it_says_so_and_how_to_go_on()
    {
        using var game = new GameProcess(display: null, home);
        Assert.That(game.WaitForEnd(), Is.Not.Zero);
        Assert.That(game.Output, Does.Contain("needs a screen").And.Contain("desktop"));
    }

    [Test]
    public void An_unknown_option_is_named()
    {
        using var game = new GameProcess(display: null, home, "--levle", "3");
        Assert.That(game.WaitForEnd(), Is.Not.Zero);
        Assert.That(game.Output, Does.Contain("--levle"));
    }

    static string FindWindow(VirtualScreen screen, GameProcess game)
    {
        string window = "";
        Until("the window stands", game, () => (window = screen.Do("search", "--name", "^Mirelglow$")) != "");
        Until("it shows the game", game, () => CountColors(screen) > 2000);
        return window;
    }

    static void Until(string what, GameProcess game, Func<bool> isSo)
    {
        var clock = Stopwatch.StartNew();
        while (!isSo())
        {
            if (game.HasEnded || clock.Elapsed > TimeSpan.FromMinutes(2))
                Assert.Fail($"{(game.HasEnded ? "The game ended before" : "Not in time")}: {what}. It said:\n{game.Output}");
            Thread.Sleep(50);
        }
    }

    static int CountColors(VirtualScreen screen)
    {
        using var picture = screen.Picture();
        return picture.Pixels.Distinct().Count();
    }

    // Small things always move; a picture that is still being built changes as a whole.
    static bool Rests(VirtualScreen screen)
    {
        using var before = screen.Picture();
        Thread.Sleep(300);
        return ShareChanged(before, screen) < 0.05;
    }

    static double ShareChanged(SKBitmap before, VirtualScreen screen)
    {
        using var now = screen.Picture();
        return before.Pixels.Zip(now.Pixels).Count(pair => pair.First != pair.Second) / (double)before.Pixels.Length;
    }
}
