namespace Mirelglow.Tests;

public class WaterTests
{
    const string Kinds = "\nwhere\n  F  FlowerDry\n  S  HarvestWater\n  C  WaterSource";

    [Test]
    public void Water_runs_round_obstacles_wakes_flowers_and_collects_what_lies_in_it()
    {
        using var board = new BoardTest(["g r b", "F v S", "v g1 r", "g r b"], "colours 6\ngate Up 0\ngate Down 2 section 1" + Kinds);
        board.Host.Until(() => board.Board.waterFlow!.IsFlooded(2, 3));
        board.Settle();
        bool Wet(int column, int row) => board.Board.waterFlow!.IsFlooded(column, row);
        Assert.That((Wet(0, 0), Wet(0, 1), Wet(1, 2), Wet(0, 3)),
            Is.EqualTo((true, false, false, true)), "Flowers and jelly keep it out, and it finds a way round.");
        Assert.That((board[0, 1].candy!.GetKind(), board.Text.Contains("HarvestWater"), board.Board.score),
            Is.EqualTo((ItemKind.FlowerFlooded, false, 11000)));
    }

    [Test]
    public void A_broken_source_lets_its_water_out()
    {
        using var board = new BoardTest(["r g r b", "g r C v", "b v g b"], "colours 6\ngate Up 0\ngate Down 2 section 1" + Kinds);
        board.Board.waterFlow!.isAvailable = (x, y) => (x, y) == (2, 1);
        board.Swap(1, 0, 1, 1);
        board.Host.Until(() => board.Board.waterFlow!.IsFlooded(2, 1));
    }

    [Test]
    public void An_empty_square_wakes_its_flowers_too()
    {
        using var board = new BoardTest(["_ F"], "gate Up 0" + Kinds);
        board.Host.Until(() => board[1, 0].candy!.GetKind() == ItemKind.FlowerFlooded);
    }

    [TestCase(ItemKind.FlowerDry, "K T K", "F K F")]
    [TestCase(ItemKind.HarvestWater, "S1 T S1", "K K K")]
    public void What_a_tornado_carries_to_standing_water_is_met_by_it(ItemKind kind, string middle, string bottom)
    {
        // Creme and jelly keep the water in the first row, above the tornado.
        using var board = new BoardTest(["v y g", middle, bottom], "colours 6\ngate Up 0" + Kinds + "\n  T  Tornado\n  K  Creme1");
        board.Host.Until(() => board.Board.IsAtRest);
        Assert.That(Waiting(), Is.EqualTo(2));
        board.Board.AfterMove();
        board.Settle();
        Assert.That(Waiting(), Is.EqualTo(1));

        int Waiting() => board.Board.cells.Cast<Cell>().Count(cell => cell.candy?.GetKind() == kind);
    }

    [Test]
    public void Without_gates_a_source_is_only_creme()
    {
        using var board = new BoardTest(["r g r b", "g r C v", "b v g b"], "colours 6" + Kinds);
        Assert.That(board.Swap(1, 0, 1, 1).Board.TotalNoOfCreme, Is.Zero);
    }
}
