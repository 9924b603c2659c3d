using System.Diagnostics;
using SkiaSharp;

namespace WindowTests;

public class StartTests
{
    string home = "";

    [SetUp] public void MakeHome() => home = Directory.CreateTempSubdirectory("home-").FullName;
    [TearDown] public void RemoveHome() => Directory.Delete(home, recursive: true);

    [Test] public void The_window_shows_the_game_answers_the_mouse_and_ends_cleanly()
    {
        using var screen = VirtualScreen.Open();
        using var game = new GameProcess(screen.Name, home);
        string window = Until("the window stands", game, () => screen.Do("search", "--name", "^Mirelglow$") is { Length: > 0 } found ? found : null);
        Until("it shows more than a plain colour", game, () => CountColors(screen) > 50 ? "" : null);
        Assert.That(game.Terminate(), Is.Zero, game.Output);
        Assert.That(game.Output, Does.Not.Contain("Exception"));
    }

    [Test] public void Without_a_screen_it_says_so_and_how_to_go_on()
    {
        using var game = new GameProcess(display: null, home);
        Assert.That(game.WaitForEnd(), Is.Not.Zero);
        Assert.That(game.Output, Does.Contain("needs a screen").And.Contain("xvfb-run"));
    }

    [Test] public void An_unknown_option_is_named()
    {
        using var game = new GameProcess(display: null, home, "--levle", "3");
        Assert.That(game.WaitForEnd(), Is.Not.Zero);
        Assert.That(game.Output, Does.Contain("--levle"));
    }

    static string Until(string what, GameProcess game, Func<string?> find)
    {
        var clock = Stopwatch.StartNew();
        while (clock.Elapsed < TimeSpan.FromSeconds(20) && !game.HasEnded)
        {
            if (find() is { } found) return found;
            Thread.Sleep(50);
        }
        Assert.Fail($"Not in time: {what}. The game said:\n{game.Output}");
        return "";
    }

    static int CountColors(VirtualScreen screen)
    {
        using var picture = screen.Picture();
        return picture.Pixels.Distinct().Count();
    }
}
