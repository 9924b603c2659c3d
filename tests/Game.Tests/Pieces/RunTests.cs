namespace Mirelglow.Tests;

/// <summary>Where runs begin and end, and what crossings of them leave.</summary>
public class RunTests
{
    [TestCase("b v r v b / r r b r r / v g r g v / g v r v g", 2, 0, 2, 1, "_ _ _ _ _ / b v _ v b / v g b g v / g v M v g", 520,
        TestName = "Five crossed by three: the arm burns first, and one mega candy is left")]
    [TestCase("b r v_ g_ / v r g_ b_ / r b r r / g r v g / b r g v", 0, 2, 1, 2, "_ _ v g / _ _ g b / b b _ _ / g v v g / b M g v",
        520, TestName = "So it is for a column of five")]
    [TestCase("r r g J / v g b o / o v b g", 2, 0, 3, 0, "_ _ _ _ / v _ g o / o v g g", 0,
        TestName = "A joker completes two runs of two colours")]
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
        Assert.That(board.TrySwap(2, 0, 2, 1), Is.False);
        Assert.That(board.TrySwap(1, 0, 2, 0), Is.False);
        Assert.That((board.Text, board.Board.moves), Is.EqualTo(("r r b v / v g r g", 0)));
    }

    [Test]
    public void A_joker_among_jokers_resolves_the_run_that_it_leads()
    {
        using var board = new BoardTest(["g b v", "o g v", "b r J", "v J J"], "colours 6\nwhere\n  J Joker");
        Assert.That(board.Text, Does.Not.Contain("J"));
    }

    [Test]
    public void The_new_wrapped_candy_spares_a_candy_that_its_cage_has_saved()
    {
        using var board = new BoardTest(["v o W b", "r# r g v", "b v r g", "g o r v"], "colours 6\nwhere\n  W Wrapped Red1");
        var caged = board[0, 1].candy!;
        Assert.That(board.TrySwap(2, 0, 2, 1));
        board.Host.Until(() => board[1, 1].candy is WrappedCandy);
        Assert.That((board[0, 1].candy, board[0, 1].cage), Is.EqualTo((caged, false)));
    }
}
