namespace Mirelglow.Tests;

/// <summary>Levels that bring a script of moves and say what must come of them.</summary>
public class LevelScriptTests
{
    static string Run(Action<Test> write)
    {
        using var board = new BoardTest(["g r b r g", "b v r1 b v"], "", script: write);
        var runner = board.Board.testRunner!;
        board.Host.Until(() => runner.Finished, 60 * 40);
        board.Host.Until(() => board.Board.gameFinished);
        return runner.Results!;
    }

    static TestMove Swap(int x, int y, int otherX, int otherY) =>
        new() { combo1 = new Coords { x = x, y = y }, combo2 = new Coords { x = otherX, y = otherY } };

    [Test]
    public void A_script_follows_pieces_and_squares()
    {
        string results = Run(test =>
        {
            test.moves.Add(Swap(2, 0, 2, 1));
            test.rows[0].cells[1].result = TestCellResult.Killed;
            test.rows[0].cells[2].result = TestCellResult.Alive;
            test.rows[1].cells[2] = new TestCell { result = TestCellResult.AssertCellContent, cellKind = CellKind.Jelly1 };
        });
        Assert.That(results, Does.Contain("TEST PASSED"));
    }

    [Test]
    public void Out_of_time_it_fails_once_and_plays_no_further_move()
    {
        string results = Run(test =>
        {
            test.timeLimit = 2;
            test.moves.Add(new TestMove { combo1 = new Coords { x = 2 }, combo2 = new Coords { x = 2, y = 1 }, waitAfter = 60 });
            test.moves.Add(Swap(0, 0, 2, 0));
        });
        Assert.That(results.Split('\n', StringSplitOptions.RemoveEmptyEntries), Has.Length.EqualTo(2));
        Assert.That(results, Does.Contain("Time limit exeeded (2 seconds)").And.Contain("TEST FAILED (1)"));
    }

    [Test]
    public void It_names_what_went_wrong()
    {
        string results = Run(test =>
        {
            test.moves.Add(Swap(0, 0, 2, 0));
            test.rows[0].cells[0].result = TestCellResult.Killed;
        });
        Assert.That(results, Does.Contain("Unable to move X: 0, Y: 0 and X: 2, Y: 0")
            .And.Contain("Killed (0x0): Expected Candy killed").And.Contain("TEST FAILED (2)"));
    }
}
