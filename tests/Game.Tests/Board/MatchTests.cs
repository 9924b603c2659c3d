namespace Mirelglow.Tests;

/// <summary>What a swap makes of a small board. Nothing new falls in.</summary>
public class MatchTests
{
    [TestCase("g r b r g / b v r b v", 2, 0, 2, 1, "g _ _ _ g / b v b b v", 60, TestName = "Three in a row go")]
    [TestCase("g r b r r / b v r b v", 2, 0, 2, 1, "g _ r| _ _ / b v b b v", 120, TestName = "Four in a row leave a line candy")]
    [TestCase("r b / r g / b r / r v", 0, 2, 1, 2, "_ _ / _ b / g b / r- v", 120,
        TestName = "Four in a column leave one that sweeps its row")]
    [TestCase("r r b r r / b v r b v", 2, 0, 2, 1, "_ _ M _ _ / b v b b v", 200, TestName = "Five in a row leave a mega candy")]
    [TestCase("r r b r / v g r v / g v r g", 2, 0, 3, 0, "_ _ _ _ / v g b v / g v r* g", 200, TestName = "A corner leaves a wrapped candy")]
    public void A_swap(string rows, int column, int row, int otherColumn, int otherRow, string expected, int score)
    {
        using var board = new BoardTest(rows.Split(" / "));
        board.Swap(column, row, otherColumn, otherRow);
        Assert.That((board.Text, board.Board.score), Is.EqualTo((expected, score)));
    }
    [Test]
    public void A_finished_run_does_not_wait_long_for_one_more()
    {
        using var board = new BoardTest("r r b r", "b v r b");
        board.TrySwap(2, 0, 2, 1);
        using (board[3, 0].candy!.LockThis()) board.Host.Until(() => board[0, 0].candy == null, frames: 50);
        Assert.That(board.Settle().Text, Is.EqualTo("_ _ _ r / b v b b"));
    }
}
