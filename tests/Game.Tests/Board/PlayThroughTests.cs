namespace Mirelglow.Tests;

/// <summary>The automatic player brings every kind of level to its end, and the same game comes out each time.</summary>
public class PlayThroughTests
{
    const int FirstTrial = 1001;

    // The levels of the campaigns are played in AutomaticGameTests.
    static IEnumerable<int> Trials() => LevelFiles.Trials().Select(LevelFiles.Number);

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
    public void The_same_seed_gives_the_same_game() => Assert.That(Play(FirstTrial), Is.EqualTo(Play(FirstTrial)));

    [Test]
    public void A_piece_out_of_place_is_noticed()
    {
        using var board = new BoardTest("g r b", "b v y");
        Assert.That(BoardOrder.FindFault(), Is.Null);
        board[1, 0].candy!.Owner.LocalPosition += System.Numerics.Vector3.UnitX / 10;
        Assert.That(BoardOrder.FindFault(), Does.Contain("beside its square 1x0"));
        board[1, 0].candy = board[2, 0].candy;
        Assert.That(BoardOrder.FindFault(), Does.Contain("stands where"));
        board[1, 0].candy = null;
    }

    [Test]
    public void Scenery_and_interface_change_nothing()
    {
        string Board(bool isBare)
        {
            using var host = Host.Headless(seed: 3);
            host.FailsOnErrors = false;
            AllLevels.InitializeLevels();
            (The.gameKind, The.nextLevel, The.progress) = (GameKind.Editor, AllLevels.FindLevel(1002), The.setup.CreateDefaultSave());
            (GlobalSetup.bot, GlobalSetup.botTimeScale) = (true, 1);
            if (isBare) BareBoard.Open(The.nextLevel!);
            else Stage.LoadScene("Game");
            host.Until(() => The.gameLogic is { moves: 8 }, 6000);
            return string.Join(' ', The.gameLogic!.cells.Cast<Cell>().Select(cell => cell.candy?.GetColor().ToString() ?? "-"))
                + The.gameLogic.score;
        }
        Assert.That(Board(isBare: false), Is.EqualTo(Board(isBare: true)));
    }
}
