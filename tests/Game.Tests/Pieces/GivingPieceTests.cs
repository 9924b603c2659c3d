namespace Mirelglow.Tests;

/// <summary>Pieces that give something, or that a goal wants.</summary>
public class GivingPieceTests
{
    [TestCase("BonusTurn", 55, 300f)]
    [TestCase("BonusTime", 50, 310f)]
    public void A_bonus_candy_in_a_run_gives_its_bonus_once(string kind, int moves, float seconds)
    {
        using var board = Board("r g r v b / g A b v g / b v g b v", $"A {kind} Red1", "moves 50\ntime 300");
        board.Swap(1, 0, 1, 1);
        Assert.That((board.Board.MoveLimit, board.Board.TimeLimit), Is.EqualTo((moves, seconds)));
    }

    [Test]
    public void A_harvest_candy_is_collected_at_a_collector_and_nowhere_else()
    {
        using var board = Board("g A b v g / b r r v r / v g b r_ v / g bu v g b", "A Harvest Red1");
        board[1, 0].candy!.BurnCoroutine(scores: true, lineBurn: true, 1000);
        board.Settle();
        Assert.That(board[1, 0].candy, Is.TypeOf<HarvestCandy>(), "An explosion destroyed it.");
        board[1, 3].candy!.Kill(killNeighbours: false, comboId: null, killJelly: true);
        board[1, 2].candy!.Kill(killNeighbours: false, comboId: null, killJelly: true);
        board[1, 1].candy!.Kill(killNeighbours: false, comboId: null, killJelly: true);
        board.Settle();
        Assert.That((board.Text.Contains("Harvest"), board.Board.score), Is.EqualTo((false, ScoresSetup.harvestCandyCollect)));
    }

    [Test]
    public void A_bomb_explodes_after_its_moves_unless_a_run_comes_first()
    {
        using var board = Board("r_ g_ r_ v_ b_ / g_ r_ b_ v_ g_ / b_ v_ g_ A_ v_ / v_ b_ v_ b_ g_", "A Bomb Orange4 lives 2");
        board.Board.AfterMove();
        Assert.That(((BombCandy)board[3, 2].candy!).leftLives, Is.EqualTo(1));
        board.Board.AfterMove();
        board.Settle();
        Assert.That(board.Text, Is.EqualTo("r g r v b / g r _ _ _ / b v _ _ _ / v b _ _ _"));
    }

    [Test]
    public void A_changeling_makes_another_candy_and_rides_on()
    {
        using var board = Board("r g r v b / g r b v g / b v g o? v", "", "changeling 1 Normal Yellow2");
        board.Swap(1, 0, 1, 1);
        Assert.That((board[3, 2].candy!.GetColor(), board[3, 2].candy!.changeling != null, board.Board.TotalNoOfChangelings),
            Is.EqualTo((ColorKind.Yellow2, true, 1)));
    }

    [Test]
    public void Each_gold_candy_pays_a_coin()
    {
        using var board = Board("A A b A v / v b A v g", "A Gold");
        int before = The.progress!.bonusGold;
        board.Swap(2, 0, 2, 1);
        Assert.That(The.progress!.bonusGold - before, Is.EqualTo(4));
    }

    static BoardTest Board(string rows, string kind, string rules = "") =>
        new(rows.Split(" / "), $"colours 6\n{rules}\n{(kind == "" ? "" : "where\n  " + kind)}");
}
