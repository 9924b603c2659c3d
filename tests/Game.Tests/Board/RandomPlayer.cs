namespace Mirelglow.Tests;

/// <summary>
/// Somebody who plays without a plan or patience: any swap, taps on bombs, and boosters at any moment, also in the middle
/// of a cascade. Throws when the board freezes or rests in disorder; errors in the log fail by themselves.
/// </summary>
sealed class RandomPlayer(Host host, GameLogic board, int seed)
{
    /// <summary>With few colours the show after a win can take minutes.</summary>
    const int MostBusyFrames = 60 * 300;

    static readonly SpellKind[] boosters = [.. Enumerable.Range((int)SpellKind.TimeFreeze, 8).Select(value => (SpellKind)value)];

    readonly Random random = new(seed);

    /// <summary>Until the result stands. The limits are cut to so many moves, and two seconds for each.</summary>
    public void Play(int moves)
    {
        board.MoveLimit = Math.Min(board.MoveLimit, moves);
        board.TimeLimit = Math.Min(board.TimeLimit, 2 * moves);
        for (int frame = 0, busy = 0, resting = 0, made = 0; !board.gameFinished; frame++)
        {
            host.Run();
            if (board.moves != made) (made, busy) = (board.moves, 0);
            (busy, resting) = board.IsAtRest && !board.gameEnded && !board.checkLoseStarted ? (0, resting + 1) : (busy + 1, 0);
            if (busy > MostBusyFrames || frame > 10 * MostBusyFrames)
                throw new InvalidOperationException($"No end after {board.moves} moves.");
            if (resting == 1 && FindStandingRun() is { } run) throw new InvalidOperationException($"A run stands at {run}.");
            if (resting == 20 && BoardOrder.FindFault() is { } fault) throw new InvalidOperationException(fault);
            if (IngamePopupGeneral.PopupsShown()) IngamePopupGeneral.CloseLast();
            else if (board.gameStarted && !board.gameEnded) Act();
        }
    }

    Cell? FindStandingRun()
    {
        foreach (var cell in board.visibleCells)
            if (cell is { IsVisible: true, candy: ColorCandy candy } && CandyHelper.IsRealColor(candy.Color) && candy.CanBurn())
                return cell;
        return null;
    }

    void Act()
    {
        var anywhere = board.cells[random.Next(board.cells.GetLength(0)), random.Next(board.cells.GetLength(1))];
        switch (random.Next(240))
        {
            case 0:
                var booster = boosters[random.Next(boosters.Length)];
                // Longer limits once, or the level would never end.
                if (booster is SpellKind.AddMoves or SpellKind.AddTime && board.usedBoosters.ContainsKey(booster)) break;
                board.CastBooster(booster, charged: true);
                break;
            case < 10:
                if (!board.CustomTouch(anywhere)) board.ExplodeOnSpot(anywhere);
                break;
            case < 40 when !board.IsInputLocked():
                var moves = board.GetPossibleMoves(checkReady: true);
                if (moves.Count > 0 && moves[random.Next(moves.Count)] is var move) board.Swap(move.First, move.Second);
                board.passedTime++;                                    // the clock stands during cascades, and there is little else
                break;
        }
    }
}
