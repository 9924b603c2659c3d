namespace Mirelglow.Tests;

public class ScoreTests
{
    [Test]
    public void Each_frame_of_a_cascade_counts_more_until_the_board_has_rested()
    {
        // Three reds go, the green falls between two others.
        using var board = new BoardTest("v y g b", "y v r v", "v y r y", "g g b r", "b b v b");
        board.Swap(2, 3, 3, 3);
        Assert.That((board.Text, board.Board.score), Is.EqualTo(("_ _ _ _ / v _ _ v / y v b y / v y y b / b b v b", 60 + 2 * 60)));
        Assert.That((board.Board.ScoreMult, board.Board.ComboCount), Is.EqualTo((3, 2)));
        board.Host.Run(90);
        Assert.That((board.Board.ScoreMult, board.Board.ComboCount), Is.EqualTo((1, 0)));
    }

    [Test]
    public void Ten_scoring_frames_multiply_by_seven_at_most()
    {
        using var board = new BoardTest("r g b");
        var scores = new List<int>();
        for (int i = 0; i < 10; i++)
        {
            int before = board.Board.score;
            board.Board.AddScore(1, board.Board.Owner, ColorKind.None);
            board.Board.AddScore(0, board.Board.Owner, ColorKind.None);
            scores.Add(board.Board.score - before);
            board.Host.Run();
        }
        Assert.That(scores, Is.EqualTo(new[] { 1, 2, 3, 4, 5, 6, 7, 7, 7, 7 }));
    }
}
