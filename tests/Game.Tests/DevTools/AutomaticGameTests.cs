namespace Mirelglow.Tests;

public class AutomaticGameTests
{
    static IEnumerable<int> Levels() => Enumerable.Range(1, LevelFiles.OfCampaigns().Count());

    [TestCaseSource(nameof(Levels))]
    public void Every_level_is_played_to_its_end_and_a_win_gives_a_star(int number)
    {
        var game = AutomaticGame.Play(LevelFiles.Find(number)!, PlayerKind.Hasty, seed: number);
        Assert.That(game.Fault, Is.Empty);
        Assert.That(game.Stars > 0, Is.EqualTo(game.IsWon));
        Assert.That(game.LongestRun, Is.AtMost(45), "frames for which a finished run stood unburned");
    }

    [Test]
    public void The_hasty_player_needs_fewer_moves_than_the_careless_one()
    {
        int Moves(PlayerKind player) => Enumerable.Range(1, 6).Sum(seed => AutomaticGame.Play(LevelFiles.Find(3)!, player, seed).Moves);
        Assert.That(Moves(PlayerKind.Hasty), Is.LessThan(Moves(PlayerKind.Careless)));
    }

    [TestCase(14, false, TestName = "Who thinks for long loses against a clock")]
    [TestCase(1, true, TestName = "Who thinks for long loses nothing without a clock")]
    public void Thinking(int level, bool wins)
    {
        bool IsWon(int seconds) => AutomaticGame.Play(LevelFiles.Find(level)!, PlayerKind.Casual, seed: 1, seconds).IsWon;
        Assert.That((IsWon(2), IsWon(20)), Is.EqualTo((true, wins)));
    }

    /// <summary>A lesson is told once, and whoever tries the level again may spend its booster on anything.</summary>
    [Test]
    public void Without_its_lesson_s_booster_a_level_can_be_won_too()
    {
        var folder = Directory.CreateTempSubdirectory("mirelglow-");
        try
        {
            foreach (string file in LevelFiles.OfCampaigns())
            {
                string text = File.ReadAllText(file);
                if (!text.Contains("\nbooster ")) continue;
                string untold = Path.Combine(folder.FullName, "untold.level");
                File.WriteAllText(untold, text[..text.IndexOf("\ntutorial ", StringComparison.Ordinal)]);
                Assert.That(Enumerable.Range(1, 20).Any(seed => AutomaticGame.Play(untold, PlayerKind.Casual, seed).IsWon), file);
            }
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    [Test]
    public void Only_the_lesson_is_the_same_in_every_game()
    {
        // The first level has no square of chance, and the bot no whims.
        var scores = Enumerable.Range(1, 4).Select(static seed => AutomaticGame.Play(LevelFiles.Find(1)!, PlayerKind.Bot, seed).Score);
        Assert.That(scores.Distinct().Count(), Is.GreaterThan(1));
    }
}
