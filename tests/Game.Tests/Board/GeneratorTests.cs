using System.Numerics;

namespace Mirelglow.Tests;

/// <summary>Where new pieces come out, and which.</summary>
public class GeneratorTests
{
    [TestCase("g r b / b v y", "* * * / . . .", TestName = "At the top")]
    [TestCase("- = b / b v y", ". . * / * . .", TestName = "Below holes that let pieces pass")]
    [TestCase("g! r b / b v+ y", ". * * / . * .", TestName = "Where the level says so, and not where it forbids")]
    [TestCase("g< r< b< / b^ v^ y^", ". . * / * * *", TestName = "On the side from which pieces fall")]
    public void New_pieces_come_out(string rows, string expected)
    {
        using var board = new BoardTest(rows.Split(" / "), "");
        string Row(int row) => string.Join(' ', Enumerable.Range(0, 3).Select(column => board[column, row].IsGenerator ? '*' : '.'));
        Assert.That($"{Row(0)} / {Row(1)}", Is.EqualTo(expected));
    }

    [TestCase("b b _ r r / g v r g v / v g r v g", ColorKind.Red1, TestName = "The colour that completes most lines")]
    [TestCase("b b _ r r / g v g v g", ColorKind.Blue5, TestName = "Of two the first")]
    [TestCase("b b| _ r g / g v g v g", ColorKind.None, TestName = "None across a wall")]
    [TestCase("G G _ r g / g v g v g", ColorKind.None, TestName = "Gold is no colour")]
    public void Without_a_move_new_pieces_bring_one(string rows, ColorKind colour)
    {
        using var board = new BoardTest(rows.Split(" / "), "where\n  G  Gold");
        Assert.That(board[2, 0].GetColorForBestMatch(), Is.EqualTo(colour));
        if (colour != ColorKind.None)
            Assert.That(Enumerable.Range(0, 50).Select(_ => board[2, 0].GetColorWithoutBestCombo()), Has.None.EqualTo(colour));
    }

    [Test]
    public void A_mega_candy_never_picks_the_rarest_colour_but_the_only_one()
    {
        using var board = new BoardTest("g r b r", "r b r b");
        Assert.That(Enumerable.Range(0, 50).Select(_ => board.Board.GetRandomColorFromField()).Distinct(),
            Is.EquivalentTo(new[] { ColorKind.Red1, ColorKind.Blue5 }));
        foreach (var cell in board.Board.cells)
            if (cell.GetColor() != ColorKind.Blue5) cell.candy!.KillSilent(stopRoutines: true, effect: false);
        Assert.That(board.Board.GetRandomColorFromField(), Is.EqualTo(ColorKind.Blue5));
    }

    /// <summary>The field's frame is laid from pictures for the four squares around each point.</summary>
    [TestCase("- - / - g", "0 0 0 / 0 2 4 / 0 1 8", TestName = "A single square")]
    [TestCase("g r / b v", "2 6 4 / 3 15 12 / 1 9 8", TestName = "A whole board")]
    public void The_frame(string rows, string expected)
    {
        using var board = new BoardTest(rows.Split(" / "), "");
        SceneObject[] pictures = [.. Enumerable.Range(0, 16).Select(mask => new SceneObject(mask.ToString()))];
        var corners = new Corners { corners = [.. pictures.Select(picture => new Corner { variants = [picture] })] };
        string[,] laid = new string[3, 3];
        corners.FillCorners(2, 2, board.Board.IsAvailableForCorners,
            (column, row, picture) => laid[row, column] = picture.Name, invert: false);
        Assert.That(string.Join(" / ", Enumerable.Range(0, 3).Select(row => $"{laid[row, 0]} {laid[row, 1]} {laid[row, 2]}")),
            Is.EqualTo(expected));
    }

    [TestCase(9, 9, 0, 0, -4, 4)]
    [TestCase(9, 20, 0, 0, -4, 0, TestName = "High boards begin at the top")]
    [TestCase(2, 3, 1, 2, 0.5f, -1)]
    public void A_square_stands_at(int columns, int rows, int column, int row, float x, float y)
    {
        using var board = new BoardTest([.. Enumerable.Repeat(string.Join(' ', Enumerable.Repeat("_", columns)), rows)], "");
        Assert.That(Cell.GetTargetPosition(column, row) is var place ? new Vector2(place.X, place.Y) : default,
            Is.EqualTo(new Vector2(x, y)));
    }
}
