namespace Mirelglow.Tests;

/// <summary>High levels show nine rows, and water finds its way.</summary>
public class ViewTests
{
    static string[] Rows(int count, int special = -1, string sign = "C") =>
        [.. Enumerable.Range(0, count).Select(row => row == special ? $"{sign} g r" : row % 2 == 0 ? "g r b" : "b v y")];

    [TestCase(9, -1, "goal Scores\nscore 99999", 0, 8, TestName = "Nine rows never move")]
    [TestCase(20, -1, "goal Scores\nscore 99999", 11, 19, TestName = "Nothing to follow: the bottom")]
    [TestCase(20, 6, "goal DestroyAllCreme", 3, 11, TestName = "Three rows above what the goal wants")]
    [TestCase(20, 14, "goal DestroyAllCreme", 11, 19, TestName = "Not beyond the last row")]
    public void The_view_stands(int rows, int special, string goal, int top, int bottom)
    {
        using var board = new BoardTest(Rows(rows, special), goal + "\nwhere\n  C  Creme1");
        board.Host.Run(120);
        var logic = board.Board;
        Assert.That((logic.minVisibleRow, logic.maxVisibleRow), Is.EqualTo((top, bottom)));
        Assert.That(logic.Held, Is.EquivalentTo(new[] { logic.Shuffles }), "the test's own");
        if (rows > 9) Assert.That(logic.PiecesHolder!.LocalPosition.Y, Is.EqualTo((top + bottom) / 2f));
    }

    [Test]
    public void Pieces_out_of_view_neither_match_nor_keep_the_board_busy()
    {
        using var board = new BoardTest([.. Rows(12, 2).SkipLast(1), "r r r"], "goal DestroyAllCreme\nwhere\n  C  Creme1");
        Assert.That(board.Text, Does.EndWith("r r r"));
        board[0, 11].candy!.SetReadyFalse();
        Assert.That(board.Board.IsReady());
    }

    [TestCase(3, -1, true, TestName = "At the gate")]
    [TestCase(2, -1, false, TestName = "Beside it")]
    [TestCase(-2, 1, true, TestName = "Far from the board")]
    [TestCase(0, 0, true, TestName = "Under a candy")]
    [TestCase(1, 0, false, TestName = "Not under jelly")]
    [TestCase(2, 0, false, TestName = "Not through creme")]
    public void Water_passes(int column, int row, bool passes)
    {
        using var board =
            new BoardTest(["g r1 C b", "b v y g"], "goal WaterReachFinish\ngate Up 3\ngate Down 0 section 1\nwhere\n  C  Creme1");
        Assert.That(board.Board.IsWaterPassable(column, row), Is.EqualTo(passes));
    }

    [Test]
    public void Water_flows_from_gate_to_gate_and_wins_the_level()
    {
        using var board =
            new BoardTest(["g r b v", "b v y g", "v y g r"], "goal WaterReachFinish\ngate Up 3\ngate Down 0 section 1\nmoves 9");
        board.Host.Until(() => board.Board.gameFinished, 6000);
        Assert.That(board.Board.IsWin());
    }

    [TestCase(7, 12, TestName = "A checkpoint under water fills the moves up once")]
    [TestCase(3, 9, TestName = "And takes none from who has more")]
    public void Checkpoint(int made, int limit)
    {
        using var board = new BoardTest(["g r b v", "P v y g", "v y g r"], """
            goal Scores
            score 99999
            gate Up 0
            gate Down 0 section 1
            checkpoint 5
            moves 9
            where
              P  checkpoint 1
            """);
        board.Board.moves = made;
        board.Host.Until(() => board.Board.checkpointUsed[1], 6000);
        board.Board.moves = 9;
        board.Board.OnWaterFlood(0, 1);
        Assert.That(board.Board.MoveLimit, Is.EqualTo(limit));
    }
}
