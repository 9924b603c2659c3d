namespace Mirelglow.Tests;

/// <summary>Where runs begin and end, and what crossings of them leave.</summary>
public class RunTests
{
    [TestCase("b v r v b / r r b r r / v g r g v / g v r v g", 2, 0, 2, 1, "_ _ _ _ _ / b v _ v b / v g b g v / g v M v g", 520, TestName = "Five crossed by three: the arm burns first, and one mega candy is left")]
    [TestCase("r r b r| r r / v g r g v g", 2, 0, 2, 1, "_ _ r| _ r r / v g b g v g", 120, TestName = "A wall ends a run")]
    [TestCase("r J b v b / v b r g v", 2, 0, 2, 1, "_ _ _ v b / v b b g v", 60, TestName = "A joker fits every run")]
    [TestCase("G G b G v / v b G v g", 2, 0, 2, 1, "_ _ _ _ v / v b b v g", 120, TestName = "Four colourless candies leave nothing")]
    public void A_swap(string rows, int column, int row, int otherColumn, int otherRow, string expected, int score)
    {
        using var board = new BoardTest(rows.Split(" / "), "colours 6\nwhere\n  J Joker\n  G Gold");
        board.Swap(column, row, otherColumn, otherRow);
        Assert.That((board.Text, board.Board.score), Is.EqualTo((expected, score)));
    }

    [Test]
    public void A_swap_across_a_wall_or_without_a_run_is_refused_and_costs_nothing()
    {
        using var board = new BoardTest("r r| b v", "v g r g");
        Assert.That(board.Board.Swap(board[2, 0].candy!, board[2, 1].candy!), Is.False);
        Assert.That(board.Board.Swap(board[1, 0].candy!, board[2, 0].candy!), Is.False);
        Assert.That((board.Text, board.Board.moves), Is.EqualTo(("r r b v / v g r g", 0)));
    }
}
