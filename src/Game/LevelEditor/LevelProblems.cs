namespace Mirelglow;

/// <summary>Texts name the members.</summary>
enum LevelProblem { None, NoSquares, Teleport, Cake, Limit, Goal }

/// <summary>What the author of a level should hear before anybody plays it.</summary>
static class LevelProblems
{
    const int ShortestLine = 3;

    /// <summary>The gravest one.</summary>
    public static LevelProblem Find(LevelConfig level)
    {
        var squares = new Section(level).Squares.Where(static square => square.Cell.isAvalable).ToList();
        if (squares.Count < ShortestLine) return LevelProblem.NoSquares;
        if (squares.Exists(square => LeadsNowhere(level, square.Cell))) return LevelProblem.Teleport;
        if (squares.Exists(square => IsCramped(level, square.Column, square.Row))) return LevelProblem.Cake;
        if (!level.IsMoveLimit && !level.IsTimeLimit) return LevelProblem.Limit;
        return level.allWinTargets.All(goal => CanBeReached(goal, level)) ? LevelProblem.None : LevelProblem.Goal;
    }

    /// <summary>A level whose goal is out of reach can still be tried.</summary>
    public static bool StopsPlay(this LevelProblem problem) => problem is not (LevelProblem.None or LevelProblem.Goal);

    public static bool LeadsNowhere(LevelConfig level, CellConfig cell) =>
        cell.teleport is { enabled: true } exit && level.GetCell(exit.column, exit.row) is not { isAvalable: true };

    public static bool IsCramped(LevelConfig level, int column, int row) =>
        level.GetCell(column, row)!.startItem == ItemKind.Cake && !LevelCheck.HasRoomForCake(level, column, row);

    static bool CanBeReached(WinTarget goal, LevelConfig level) => LevelCheck.IsPossible(goal.WinCondition, level)
        && (!goal.WinCondition.HasTargetItems() || goal.TargetPieces.Exists(static item => item?.Count is not (null or 0)))
        && !GoalCheck.Problems(goal, level).Any();
}
