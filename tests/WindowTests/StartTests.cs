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
        string window = "";
        Until("the window stands", game, () => (window = screen.Do("search", "--name", "^Mirelglow$")) != "");
        Until("it shows the game", game, () => CountColors(screen) > 2000 && Rests(screen));

        using var before = screen.Picture();
        Until("a click turns the page", game, () =>
        {
            screen.Do("mousemove", "--window", window, "360", "1190", "click", "1");
            Thread.Sleep(500);
            return ShareChanged(before, screen) > 0.1;
        });

        Assert.That(game.Terminate(), Is.Zero, game.Output);
        Assert.That(game.Output, Does.Not.Contain("Exception"));
    }

    [Test]
    public void Without_a_screen_it_says_so_and_how_to_go_on()
    {
        using var game = new GameProcess(display: null, home);
        Assert.That(game.WaitForEnd(), Is.Not.Zero);
        Assert.That(game.Output, Does.Contain("needs a screen").And.Contain("xvfb-run"));
    }

    [Test]
    public void An_unknown_option_is_named()
    {
        using var game = new GameProcess(display: null, home, "--levle", "3");
        Assert.That(game.WaitForEnd(), Is.Not.Zero);
        Assert.That(game.Output, Does.Contain("--levle"));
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
