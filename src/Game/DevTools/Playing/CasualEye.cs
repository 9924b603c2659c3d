namespace Mirelglow;

/// <summary>
/// Somebody who plays in the evening: misses some swaps, thinks of the goal before specials, and now and then takes the first
/// thing that meets the eye.
/// </summary>
static class CasualEye
{
    const double Seen = 0.75, Thoughtless = 0.15;
    /// <summary>Beside the ten that <see cref="GoalGain"/> gives for a piece that is asked for.</summary>
    const int SpecialInRun = 25, TwoSpecials = 40, LongRun = 20, Luck = 10;

    public static PossibleMove Choose(GameLogic board, List<PossibleMove> moves, Random whim)
    {
        var seen = moves.DistinctBy(MiddleOf).Where(_ => whim.NextDouble() < Seen).ToList();
        if (seen.Count == 0) seen = moves;
        if (whim.NextDouble() < Thoughtless) return seen[whim.Next(seen.Count)];
        bool wantsLongRuns = whim.Next(2) == 0;
        return seen.MaxBy(move => GoalGain.Of(board, move) + OfSpecials(board, move, wantsLongRuns) + Luck * whim.NextDouble());
    }

    /// <summary>Twice that: the same for a swap that is listed from either side.</summary>
    static (int, int) MiddleOf(PossibleMove move)
    {
        Cell first = move.First.Cell!, second = move.Second.Cell!;
        return (first.column + second.column, first.row + second.row);
    }

    static int OfSpecials(GameLogic board, PossibleMove move, bool wantsLongRuns)
    {
        var (first, second) = move;
        if (first is MegaCandy || second is MegaCandy || IsSpecial(first) && IsSpecial(second))
            return GoalGain.IsToBeShown(board, first) || GoalGain.IsToBeShown(board, second) ? -TwoSpecials : TwoSpecials;
        board.SpawnCandyTemp(first, second);
        int gain = OfRun(first, wantsLongRuns) + OfRun(second, wantsLongRuns);
        board.SpawnCandyTemp(first, second);
        return gain;
    }

    static int OfRun(CandyObject piece, bool wantsLongRuns)
    {
        if (piece is not BaseColorCandy candy || !candy.CanBurnLine(checkReady: true)) return 0;
        var run = candy.GetBurnAffectedPieces();
        return SpecialInRun * run.Count(IsSpecial) + (wantsLongRuns && run.Count > 3 ? LongRun * (run.Count - 3) : 0);
    }

    static bool IsSpecial(CandyObject piece) => piece is LineCandy or WrappedCandy;
}
