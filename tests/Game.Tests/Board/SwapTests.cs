namespace Mirelglow.Tests;

/// <summary>Which swaps are moves. A refused one changes nothing and costs nothing.</summary>
public class SwapTests
{
    [TestCase("g r b r g / b v r b v", "", true, TestName = "A match")]
    [TestCase("g r b v g / b v r b v", "", false, TestName = "No match")]
    [TestCase("g r b v g / b v r b v", "no-combos", true, TestName = "No match where none is needed")]
    [TestCase("g r b_ r g / b v r b v", "", false, TestName = "Across a wall")]
    [TestCase("g r b r g / b v r# b v", "", false, TestName = "Out of a cage")]
    [TestCase("g r b r# g / b v r b v", "", true, TestName = "Beside a cage")]
    public void The_middle_pieces(string rows, string rules, bool isMove)
    {
        using var board = new BoardTest(rows.Split(" / "), rules);
        string before = board.Text;
        Assert.That(board.TrySwap(2, 0, 2, 1), Is.EqualTo(isMove));
        Assert.That((board.Board.moves, board.Board.afterMoveCalled, board.Board.Matches.Count),
            Is.EqualTo(isMove ? (1, false, 2) : (0, true, 0)));
        if (!isMove) Assert.That(board.Text, Is.EqualTo(before));
    }

    [Test]
    public void After_the_last_move_none_is_taken_although_the_board_still_falls()
    {
        using var board = new BoardTest(["g r b r g", "b v r b v", "g b v b g", "b v b v v"], "moves 1");
        Assert.That(board.TrySwap(2, 0, 2, 1));
        Assert.That(board.TrySwap(2, 2, 2, 3), Is.False);
        Assert.That(board.Board.moves, Is.EqualTo(1));
    }

    [Test]
    public void Time_for_every_move_is_added_and_listeners_hear_of_it()
    {
        using var board = new BoardTest(["g r b r g", "b v r b v"], "time 60\ntime-per-move 5");
        int heard = 0;
        GameLogic.OnPlayerMove += (_, level, _, moves) => heard = level * 10 + moves;
        board.Swap(2, 0, 2, 1);
        Assert.That((board.Board.TimeLimit, heard), Is.EqualTo((65f, 21)));
    }
}
