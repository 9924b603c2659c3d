namespace Mirelglow.Tests;

/// <summary>
/// What specials take off the board, alone and swapped with each other. Every square has a floor, so that nothing falls and
/// the picture shows exactly what went.
/// </summary>
public class SpecialTests
{
    const string Specials = """
        colours 6
        where
          L  LineHorizontal Green0
          K  LineVertical Green0
          H  LineHorizontal Orange4
          V  LineVertical Yellow2
          E  Wrapped Green0
          W  Wrapped Orange4
          X  Wrapped Yellow2
          M  Mega
          J  Joker
          B  WrappedBomb
        """;

    [TestCase("g r b v g r / b v g r b v / g r L g b g / b v r b v b / g r b v g r", 1, 0, 2,
              "g r b v g r / b v g r b v / _ _ _ _ _ _ / b v r b v b / g r b v g r", 60, TestName = "A line candy in a run sweeps its row")]
    [TestCase("g r b v g r / b v g r b v / v g K b g r / b v r b v b / g r b v g r", 3, 4, 2,
              "g r _ v g r / b v _ r b v / v _ _ _ b r / b v _ b v b / g r _ v g r", 60,
              TestName = "A line candy in a run sweeps its column")]
    [TestCase("g r b v g r / b v g r b v / g r H V b r / b v r b v b / g r b v g r", 2, 3, 2,
              "g r b _ g r / b v g _ b v / _ _ _ _ _ _ / b v r _ v b / g r b _ g r", 0, TestName = "Two line candies sweep a cross")]
    [TestCase("g r b v g r / b v g r b v / g r H X b r / b v r b v b / g r b v g r", 2, 3, 2,
              "g r _ _ _ r / _ _ _ _ _ _ / _ _ _ _ _ _ / _ _ _ _ _ _ / g r _ _ _ r", 0,
              TestName = "Line and wrapped sweep three rows and three columns")]
    [TestCase("g r b v g r / b v g r b v / v g E b g r / b v r b v b / g r b v g r", 3, 4, 2,
              "g r b v g r / b _ _ _ b v / v _ _ _ b r / b _ _ _ v b / g r b v g r", 1140,
              TestName = "A wrapped candy in a run explodes twice")]
    [TestCase("g r b v g r b / b v g r b v g / g r b v g r b / b v W X b v g / g r b v g r b / b v g r b v g / g r b v g r b", 2, 3, 3,
              "g r b v g r b / _ _ _ _ _ _ g / _ _ _ _ _ _ b / _ _ _ _ _ _ g / _ _ _ _ _ _ b / _ _ _ _ _ _ g / g r b v g r b",
              2160, TestName = "Two wrapped candies reach two squares far, twice each")]
    [TestCase("g r b v g r / b v g r b v / g r M v b r / b v r b v b / g r b v g r", 2, 3, 2,
              "g r b _ g r / b _ g r b _ / g r _ _ b r / b _ r b _ b / g r b _ g r", 420, TestName = "A mega candy takes a colour")]
    [TestCase("g r b v g r / b v g r b v / g r M M b r / b v r b v b / g r b v g r", 2, 3, 2,
              "_ _ _ _ _ _ / _ _ _ _ _ _ / _ _ _ _ _ _ / _ _ _ _ _ _ / _ _ _ _ _ _", 1680, TestName = "Two mega candies take everything")]
    [TestCase("g r b v g r / b v g r b v / r b M E b r / b v r b v b / r r b v b r", 2, 3, 2,
              "_ _ _ _ _ _ / _ _ _ _ _ _ / r _ _ _ b r / b v r b v b / r r b v b r", 1620,
              TestName = "Mega and wrapped turn a colour into bombs that explode once")]
    [TestCase("g r b v g r / b v g r b v / g r J v r b / b v r b v b / g r b v g r", 3, 4, 2,
              "g r b v g r / b v g r b v / g _ _ _ v b / b v r b v b / g r b v g r", 60, TestName = "A joker completes a run")]
    [TestCase("g r b v g r b / b v g r b v g / g r b v g r b / b v B B b v g / g r b v g r b / b v g r b v g / g r b v g r b", 2, 3, 3,
              "g r b v g r b / b _ _ _ _ _ g / g _ _ _ _ _ b / b _ _ _ _ _ g / g _ _ _ _ _ b / b _ _ _ _ _ g / g r b v g r b",
              1080, TestName = "Two wrapped bombs become one big bomb")]
    [TestCase("g r b v g r b / b v g r b v g / g r b v g r b / b v B X b v g / g r b v g r b / b v g r b v g / g r b v g r b", 2, 3, 3,
              "g r b v g r b / _ _ _ _ _ _ g / _ _ _ _ _ _ b / _ _ _ _ _ _ g / _ _ _ _ _ _ b / _ _ _ _ _ _ g / g r b v g r b",
              2160, TestName = "A wrapped bomb and a wrapped candy become two")]
    [TestCase("g r b v g r / b v g r b v / g r B v b r / b v r b v b / g r b v g r", 2, 3, 2,
              "g r b v g r / b v _ _ _ v / g r _ _ _ r / b v _ _ _ b / g r b v g r", 1080,
              TestName = "A wrapped bomb goes off with any candy, twice")]
    [TestCase("g r b v g r / b v g r b v / g r H V b M / b v r b v b / g r b v g r", 2, 3, 2,
              "_ r b _ _ r / b v _ _ b v / _ _ _ _ _ _ / b v r _ v b / _ r b _ _ r", 300,
              TestName = "A mega candy in a sweep takes a colour too")]
    [TestCase("g r b v g r / b v g r b v / g r M J b r / b v r b v b / g r b v g r", 2, 3, 2,
              "_ _ _ _ _ _ / _ _ _ _ _ _ / _ _ _ _ _ _ / _ _ _ _ _ _ / _ _ _ _ _ _", 1680, TestName = "Mega and joker take everything")]
    public void A_swap(string rows, int column, int otherColumn, int row, string expected, int score)
    {
        using var board = new BoardTest(BoardTest.OnFloors(rows), Specials);
        board.Swap(column, row, otherColumn, row);
        Assert.That((board.Text, board.Board.score), Is.EqualTo((expected, score)));
        Assert.That(board.Board.Touches.Any, Is.False, $"{board.Board.Touches}");
    }

    [Test]
    public void A_mega_candy_that_a_bomb_was_swapped_with_rests_again()
    {
        using var board = new BoardTest(BoardTest.OnFloors("v v M Q b / b g r g v / r g b v r"), Specials + "\n  Q  Bomb Violet3");
        var mega = board[2, 0].candy!;
        board.Swap(3, 0, 2, 0);
        Assert.That((board.Text, mega.InChildren<Animator>()!.CurrentState), Is.EqualTo(("_ _ _ M b / b g r g v / r g b v r", "Rest")));
    }

    [Test]
    public void A_line_bomb_goes_off_with_any_candy_once_the_board_has_come_to_rest()
    {
        using var board = new BoardTest(BoardTest.OnFloors("g r b v g / b v g r b / g r v r g / b v g r b / g r b v g"), Specials);
        board.Board.useLineBombs = true;
        board[2, 2].candy!.KillSilent(stopRoutines: true, effect: false);
        board[2, 2].AddLineCandy(null, orientation: LineCandyOrientation.Horizontal);
        board[2, 2].candy!.BurnCoroutine(scores: false, lineBurn: true, 1000);
        Assert.That(board.Settle()[2, 2].candy, Is.TypeOf<LineBomb>(), "It went off before the board had come to rest.");
        board.Swap(2, 2, 3, 2);
        Assert.That(board.Text, Is.EqualTo("g r b v g / b v g r b / _ _ _ _ _ / b v g r b / g r b v g"));
    }

    [Test]
    public void A_tapped_bomb_explodes_once_and_costs_no_move()
    {
        using var board = new BoardTest(BoardTest.OnFloors("g r b v g / b v g r b / g r B v g / b v g r b / g r b v g"), Specials);
        Assert.That(board.Board.ExplodeOnSpot(board[2, 2]));
        board.Settle();
        Assert.That((board.Text, board.Board.score, board.Board.moves),
            Is.EqualTo(("g r b v g / b _ _ _ b / g _ _ _ g / b _ _ _ b / g r b v g", 540, 0)));
    }

    [Test]
    public void A_mega_candy_turns_a_colour_into_line_candies_that_sweep_together()
    {
        using var board =
            new BoardTest(BoardTest.OnFloors("g r b v g r / b v b r b v / r b M L b r / b v r b v b / r r b v b r"), Specials);
        Assert.That(board.TrySwap(2, 2, 3, 2));
        board.Host.Until(() => board[0, 0].candy is LineCandy && board[4, 0].candy is LineCandy { activationDisabled: true });
        Assert.That(board[1, 0].candy, Is.Not.Null, "The first went off before the last was ready.");
        board.Settle();
        Assert.That((board[0, 0].candy, board[4, 0].candy), Is.EqualTo(((CandyObject?)null, (CandyObject?)null)));
    }
}
