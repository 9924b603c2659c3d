namespace Mirelglow.Tests;

/// <summary>Boosters and the end of a level wait until the board rests, and every board comes to rest.</summary>
public class RestTests
{
    [TestCase(SpellKind.Shuffle), TestCase(SpellKind.Mega)]
    public void A_booster_waits_until_two_megas_have_cleared_the_board(SpellKind booster)
    {
        using var board = new BoardTest(["g r b r g", "b M M b v", "v b g v b", "g r b r g"], "colours 6\nwhere\n  M Mega", refill: true);
        GlobalLogic.AddBoosterCount(booster, 1 - GlobalLogic.GetBoosterCount(booster), saveProgress: false);
        var mega = board[1, 1].candy!;
        Assert.That(board.Board.Swap(mega, board[2, 1].candy!));
        board.Board.CastBooster(booster);
        board.Board.CastBooster(booster);
        board.Host.Until(() => mega.killed);
        Assert.That((board.Board.shuffling, GlobalLogic.GetBoosterCount(booster)), Is.EqualTo((false, 1)));
        board.Host.Until(() => !board.Board.IsInputLocked(), 3600);
        board.Settle();                                                // the last ones are still flat from their landing
        Assert.That((board.Board.UsedBoostersCount, GlobalLogic.GetBoosterCount(booster), BoardOrder.FindFault()),
            Is.EqualTo((1, 0, (string?)null)));
    }

    [Test]
    public void A_booster_that_the_win_overtakes_is_kept()
    {
        using var board = new BoardTest(["g r b r g", "b v r b v"], "goal DestroyTargetItems 3 Normal Red1\nmoves 1");
        GlobalLogic.AddBoosterCount(SpellKind.Shuffle, 1 - GlobalLogic.GetBoosterCount(SpellKind.Shuffle), saveProgress: false);
        Assert.That(board.TrySwap(2, 0, 2, 1));
        board.Board.CastBooster(SpellKind.Shuffle);
        board.Host.Until(() => board.Board.gameFinished);
        Assert.That((board.Board.IsWin(), GlobalLogic.GetBoosterCount(SpellKind.Shuffle)), Is.EqualTo((true, 1)));
    }

    [Test]
    public void Armed_candies_in_a_run_explode_instead_of_matching_for_ever()
    {
        string[] rows = [". W . . W", ". W . W .", "W . . - .", "W . ._ W W", ". . . . W", "W W W . W", "W . . . ."];
        using var board = new BoardTest(rows, "colours 3\nwhere\n  W Wrapped Red1");
        Assert.That(board.Text, Does.Not.Contain("*"));
    }

    [Test]
    public void Line_bombs_that_come_side_by_side_let_the_board_rest()
    {
        using var board = new BoardTest(["g r r b r g", "b v g r v b"],
            "generate 3 LineHorizontal Red1", refill: true);
        board.Board.useLineBombs = true;
        Assert.That(board.TrySwap(3, 0, 3, 1));
        board.Host.Until(() => board.Board.IsAtRest, 900);
        Assert.That(board[2, 0].candy, Is.InstanceOf<LineBomb>());
    }

    [TestCase("Mega"), TestCase("Gold")]
    public void First_pieces_are_laid_anew_and_pay_nothing(string kind)
    {
        string[] rows = [.. Enumerable.Repeat(". = . = . = .", 3).SelectMany(static row => new[] { row, "= = = = = = =" }), "M = = = = = ="];
        using var board = new BoardTest(rows, $"where\n  M {kind}");
        Assert.That((board[0, 6].candy!.GetKind().ToString(), The.progress?.bonusGold ?? 0), Is.EqualTo((kind, 0)));
    }

    [Test]
    public void A_level_opens_with_a_choice_of_moves([Range(1, 8)] int seed)
    {
        using var board = new BoardTest([". . . .", ". . . .", ". . . .", ". . . ."], "colours 5", seed);
        Assert.That(board.Board.GetPossibleMoves(checkReady: true), Has.Count.AtLeast(2 * 3), "each comes from both sides");
    }

    [Test]
    public void Water_that_the_last_move_lets_through_wins_the_level()
    {
        string[] rows =
        [
            "g b r o g b",
            "v r b r v g",
            "= = I = = =",
            .. Enumerable.Range(0, 6).Select(row => row % 2 == 0 ? "o y g y o y" : "y o v o y o"),
        ];
        using var board =
            new BoardTest(rows, "goal WaterReachFinish\nmoves 1\ncolours 6\ngate Up 2\ngate Down 0 section 1\nwhere\n  I Creme1");
        board.Host.Until(() => board.Board.IsAtRest);
        Assert.That(board.TrySwap(2, 0, 2, 1));
        board.Host.Until(() => board.Board.gameEnded, 1200);
        Assert.That(board.Board.IsWin());
    }

    [TestCase("H H _ _ _ / g b v o y / v o y g b", TestName = "Two roots call for no candies of their colour")]
    [TestCase("r r| _ _ _ / g b v o y / v o y g b", TestName = "Nor does a pair behind a wall")]
    public void Refill_ends(string rows)
    {
        using var board = new BoardTest(rows.Split(" / "), "colours 6\nwhere\n  H Harvest Red1", refill: true);
        board.Host.Until(() => board.Board.IsAtRest);
    }

    [Test]
    public void Pieces_in_a_ring_of_gravity_come_to_rest()
    {
        using var board = new BoardTest(["g b< v<", "o = y^", "_> r> g^"], "colours 6");
        board.Host.Until(() => board.Board.IsAtRest);
    }

    [Test]
    public void A_run_that_nobody_has_looked_at_goes_when_the_board_rests()
    {
        using var board = new BoardTest("r r g v b y o", "b v y o g b v");
        ((ColorCandy)board[2, 0].candy!).Color = ColorKind.Red1;
        board[6, 0].candy!.KillSilent(stopRoutines: true, effect: false);
        Assert.That(board.Settle().Text, Does.StartWith("_ _ _ v b y _"));
    }

    [Test]
    public void A_lock_that_nobody_gives_back_does_not_hold_the_player()
    {
        using var board = new BoardTest(["g r b r g", "b v r b v"], "", allowed: "The board is stuck");
        board[0, 0].candy!.Lock();
        board.Board.BlockInput();
        board.Host.Until(() => board.Board.IsAtRest, 900);
        Assert.That(board.Swap(2, 0, 2, 1).Board.score, Is.EqualTo(60));
    }
}
