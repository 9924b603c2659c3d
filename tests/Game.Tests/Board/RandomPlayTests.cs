namespace Mirelglow.Tests;

/// <summary>Somebody plays without a plan: any swap, taps on bombs, boosters anywhere. Nothing may break or freeze.</summary>
public class RandomPlayTests
{
    const int LongestPause = 2400;

    static readonly SpellKind[] boosters = [.. Enumerable.Range((int)SpellKind.TimeFreeze, 8).Select(value => (SpellKind)value)];

    [Test]
    public void Every_trial_level_survives([Range(1001, 1035)] int number)
    {
        using var host = Host.Headless(seed: number);
        host.Log.AllowError("It is not possible reach target");
        host.Log.AllowError("No space for Mega candy");
        AllLevels.InitializeLevels();
        The.gameKind = GameKind.Editor;
        var board = BareBoard.Open(AllLevels.FindLevel(number)!);
        var random = new Random(number);
        for (int moves = -1, since = 0; !board.gameFinished; host.Run())
        {
            if (board.moves != moves) (moves, since) = (board.moves, Clock.Frame);
            Assert.That(Clock.Frame - since, Is.LessThan(LongestPause), $"frozen after {moves} moves");
            if (board.gameStarted && !board.gameEnded && !board.IsInputLocked() && random.Next(4) == 0) Act(board, random);
        }
    }

    static void Act(GameLogic board, Random random)
    {
        var anywhere = board.cells[random.Next(board.cells.GetLength(0)), random.Next(board.cells.GetLength(1))];
        switch (random.Next(16))
        {
            case 0:
                board.CastBooster(boosters[random.Next(boosters.Length)], charged: true);
                board.CustomTouch(anywhere);
                break;
            case 1 or 2:
                board.ExplodeOnSpot(anywhere);
                break;
            default:
                var moves = board.GetPossibleMoves(checkReady: true);
                if (moves.Count > 0 && moves[random.Next(moves.Count)] is var move) board.Swap(move.First, move.Second);
                break;
        }
    }
}
