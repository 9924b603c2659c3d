namespace Mirelglow.Tests;

/// <summary>Whatever a player does, and whenever: nothing may break or freeze.</summary>
public class RandomPlayTests
{
    /// <summary>Enough for boosters to meet cascades, and short enough to try every level in every run.</summary>
    const int FewMoves = 8;

    static IEnumerable<TestCaseData> Levels() => LevelFiles.OfCampaigns().Concat(LevelFiles.Trials())
        .Select(static path =>
            new TestCaseData(path).SetArgDisplayNames(Path.GetFileName(Path.GetDirectoryName(path))!, Path.GetFileName(path)));

    [TestCaseSource(nameof(Levels))]
    public void Every_level_survives(string path) => Play(path, seed: 1, FewMoves, isBare: true);

    // Only there boosters fly, and offers open.
    [TestCase(1004), TestCase(1025), TestCase(1030), TestCase(1037)]
    public void So_does_the_real_scene(int number) => Play(LevelFiles.Find(number)!, seed: number, FewMoves, isBare: false);

    [Test, Explicit("Takes minutes.")]
    public void Every_level_survives_whole_games([Range(1, 10)] int seed)
    {
        foreach (string path in LevelFiles.OfCampaigns().Concat(LevelFiles.Trials()))
        {
            TestContext.Out.WriteLine(path);                           // the last one is where it failed
            Play(path, seed, moves: 50, isBare: seed > 2);
        }
    }

    static void Play(string path, int seed, int moves, bool isBare)
    {
        using var host = Host.Headless(seed: seed);
        var level = LevelFiles.ReadAlone(path)!;
        level.tutorial.Clear();
        (The.gameKind, The.nextLevel, The.progress) = (GameKind.Editor, level, The.setup.CreateDefaultSave());
        if (isBare) BareBoard.Open(level);
        else Stage.LoadScene("Game");
        host.Until(() => The.gameLogic != null);
        new RandomPlayer(host, The.gameLogic!, seed).Play(moves);
    }
}
