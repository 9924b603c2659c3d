namespace Mirelglow;

/// <summary>How much nearer a swap brings the goals, to somebody who sees only the runs that it makes: no specials, no cascades.</summary>
static class GoalGain
{
    /// <summary>A piece or layer that a goal counts, and something that merely stands in the way.</summary>
    const int Wanted = 10, InTheWay = 3;

    public static int Of(GameLogic board, PossibleMove move)
    {
        var (first, second) = move;
        int wayBefore = RootWay(first) + RootWay(second);
        board.SpawnCandyTemp(first, second);
        int gain = Wanted * (wayBefore - RootWay(first) - RootWay(second)) + OfRun(board, first) + OfRun(board, second);
        board.SpawnCandyTemp(first, second);
        return gain;
    }

    /// <summary>Squares from a root to its basket, more than any for one that is stranded; 0 for other pieces.</summary>
    static int RootWay(CandyObject piece) => piece is HarvestCandy ? WayDown(piece.Cell!).TakeWhile(static cell => !cell.collector).Count()
        + (WayDown(piece.Cell!).Any(static cell => cell.collector) ? 0 : The.level!.MaxSize) : 0;

    // Teleports may lead round in a ring.
    static IEnumerable<Cell> WayDown(Cell start)
    {
        var cell = start;
        for (int i = 0; cell != null && i < 2 * The.level!.MaxSize; i++, cell = cell.Down) yield return cell;
    }

    static int OfRun(GameLogic board, CandyObject piece)
    {
        if (piece is not BaseColorCandy candy || !candy.CanBurnLine(checkReady: true)) return 0;
        var run = candy.GetBurnAffectedPieces();
        var beside = run.SelectMany(_ => GameLogic.Neighbours4, static (one, side) => one.GetNeighbour(side.x, side.y))
            .OfType<Obstacle>().Distinct().ToList();
        int gain = InTheWay * (beside.Count + run.Count(static one => one.Cell!.cage));
        foreach (var goal in board.winTargets) gain += Wanted * CountFor(board, goal, run, beside);
        return gain;
    }

    /// <summary>A goal wants to see it on the board at the end.</summary>
    public static bool IsToBeShown(GameLogic board, CandyObject piece) => board.winTargets.Exists(goal =>
        goal.winCondition == WinCondition.ShowTargetItems && goal.targetPieces.Exists(piece.Fit));

    static int CountFor(GameLogic board, WinTargetInternal goal, List<CandyObject> run, List<Obstacle> beside)
    {
        bool IsAsked(CandyObject piece) => goal.targetPieces.Exists(item => item.Count > 0 && piece.CanFit(item));
        return goal.winCondition switch
        {
            WinCondition.Scores => board.WinByScores() ? 0 : run.Count - 2,
            // The few that are rare count more than the many that come by themselves.
            WinCondition.DestroyTargetItems => run.Concat(beside).Where(IsAsked).Sum(static piece => piece is NormalCandy ? 1 : 3),
            WinCondition.CollectTargetItems => board.cells.Cast<Cell>().Where(cell => cell.candy is { } piece && IsAsked(piece))
                .Sum(cell => WayDown(cell).Count(below => run.Contains(below.candy!) || beside.Contains(below.candy!))),
            WinCondition.ShowTargetItems => (run.Count > 3 ? run.Count : 0) - 5 * run.Count(piece => goal.targetPieces.Exists(piece.Fit)),
            WinCondition.DestroyAllJelly => 2 * run.Count(static piece => piece.Cell!.content is Jelly),
            WinCondition.DestroyAllMovingJelly => 2 * run.Count(static piece => piece.Cell!.HasMovingJelly),
            WinCondition.DestroyAllChangeling => 3 * run.Count(board.IsChangeling),
            WinCondition.WaterReachFinish =>
                run.Concat(beside).Where(static piece => piece is not FlowerDryCandy && !piece.Cell!.CanPassWater())
                    .Sum(piece => TouchesWater(board, piece.Cell!) ? 4 : 1),
            _ => GoalSetup.Of(goal.winCondition)?.Follows([]) is { } kinds
                ? 2 * run.Concat(beside).Count(piece => kinds.Contains(piece.GetKind())) : 0,
        };
    }

    static bool TouchesWater(GameLogic board, Cell cell) =>
        Array.Exists(GameLogic.Neighbours4, side => board.waterFlow!.IsFlooded(cell.column + side.x, cell.row + side.y));
}
