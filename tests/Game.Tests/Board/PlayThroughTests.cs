namespace Mirelglow.Tests;

/// <summary>The automatic player brings every kind of level to its end, and the same game comes out each time.</summary>
[TestFixture]
public class PlayThroughTests
{
    const int firstTrial = 1001;

    static IEnumerable<int> Trials()
    {
        string folder = Path.Combine(ContentFolder.Find(), "levels", LevelFiles.TrialFolder);
        return Enumerable.Range(firstTrial, LevelFiles.In(folder).Length);
    }

    static (int Moves, int Score) Play(int number)
    {
        using var host = Host.Headless(seed: 7);
        AllLevels.InitializeLevels();
        The.gameKind = GameKind.Editor;
        (GlobalSetup.bot, GlobalSetup.botTimeScale) = (true, 1);
        var board = BareBoard.Open(AllLevels.FindLevel(number)!);
        host.Until(() => board.gameFinished, 60 * 1200);
        return (board.moves, board.score);
    }

    [TestCaseSource(nameof(Trials))]
    public void Every_trial_level_ends(int number) => Assert.That(Play(number).Moves, Is.Positive);

    [Test]
    public void The_same_seed_gives_the_same_game() => Assert.That(Play(firstTrial), Is.EqualTo(Play(firstTrial)));
}
