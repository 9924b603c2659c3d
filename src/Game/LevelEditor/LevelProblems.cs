namespace Mirelglow;

/// <summary>Texts name the members.</summary>
enum LevelProblem { None, NoSquares, Teleport, Cake, Limit, Goal, Restless }

/// <summary>What the author of a level should hear before anybody plays it.</summary>
static class LevelProblems
{
    const int ShortestLine = 3;
    /// <summary>
    /// On so many squares three colours match again and again by themselves, and corners in the way down stir them up: from four
    /// corners on a move was measured to take a minute, and some never ended.
    /// </summary>
    const int FewColours = 3, ManySquares = 50, ManyCorners = 4;
    /// <summary>
    /// So many squares with a neighbour on each side keep three colours busy without any corner: a move takes a quarter of a minute
    /// on 7 by 7, one on 9 by 9, and on 12 by 12 most never end. Other pieces among every few new ones calm them.
    /// </summary>
    const int ManyOpenSquares = 25, OftenEnough = 10;

    /// <summary>The gravest one.</summary>
    public static LevelProblem Find(LevelConfig level)
    {
        var squares = new Section(level).Squares.Where(static square => square.Cell.isAvalable).ToList();
        if (squares.Count < ShortestLine) return LevelProblem.NoSquares;
        if (squares.Exists(square => LeadsNowhere(level, square.Cell))) return LevelProblem.Teleport;
        if (squares.Exists(square => IsCramped(level, square.Column, square.Row))) return LevelProblem.Cake;
        if (!level.IsMoveLimit && !level.IsTimeLimit) return LevelProblem.Limit;
        if (!level.allWinTargets.All(goal => CanBeReached(goal, level))) return LevelProblem.Goal;
        return MayNeverRest(level, squares) ? LevelProblem.Restless : LevelProblem.None;
    }

    /// <summary>A level whose goal is out of reach can still be tried, and so can one that may never rest.</summary>
    public static bool StopsPlay(this LevelProblem problem) =>
        problem is not (LevelProblem.None or LevelProblem.Goal or LevelProblem.Restless);

    static bool MayNeverRest(LevelConfig level, List<(int Column, int Row, CellConfig Cell)> squares)
    {
        var next = squares.ToDictionary(static square => (square.Column, square.Row), static square =>
        {
            square.Cell.gravity.GetOffset(out int dx, out int dy);
            return (square.Column + dx, square.Row + dy);
        });
        // What circles round a gap that nothing fills.
        if (level.doNotGenerateNormalPieces && next.Keys.Any(square => IsInRing(square, next))) return true;
        if (level.doNotGenerateNormalPieces || level.numberOfColours > FewColours) return false;
        return squares.Count >= ManySquares && squares.Count(TurnsCorner) >= ManyCorners
            || squares.Count(IsOpen) >= ManyOpenSquares && !level.ItemGenerator.Exists(IsFurtherColour);

        bool TurnsCorner((int Column, int Row, CellConfig Cell) square) =>
            level.GetCell(next[(square.Column, square.Row)].Item1, next[(square.Column, square.Row)].Item2) is { isAvalable: true } after
                && ((int)after.gravity + (int)square.Cell.gravity) % 2 != 0;

        bool IsOpen((int Column, int Row, CellConfig Cell) square) => Array.TrueForAll(GameLogic.Neighbours4,
            side => level.GetCell(square.Column + side.x, square.Row + side.y) is { isAvalable: true });

        bool IsFurtherColour(ItemGeneratorConfig? entry) =>
            entry is { ItemKind: ItemKind.Normal, Interval: <= OftenEnough } && (int)entry.ColorKind > level.numberOfColours;
    }

    /// <summary>Two squares that fall into each other are no ring.</summary>
    static bool IsInRing((int, int) start, Dictionary<(int, int), (int, int)> next)
    {
        var square = start;
        for (int steps = 1; steps <= next.Count && next.TryGetValue(square, out square); steps++)
            if (square == start) return steps > 2;
        return false;
    }

    public static bool LeadsNowhere(LevelConfig level, CellConfig cell) =>
        cell.teleport is { enabled: true } exit && level.GetCell(exit.column, exit.row) is not { isAvalable: true };

    public static bool IsCramped(LevelConfig level, int column, int row) =>
        level.GetCell(column, row)!.startItem == ItemKind.Cake && !LevelCheck.HasRoomForCake(level, column, row);

    static bool CanBeReached(WinTarget goal, LevelConfig level) => LevelCheck.IsPossible(goal.WinCondition, level)
        && (!goal.WinCondition.HasTargetItems() || goal.TargetPieces.Exists(static item => item?.Count is not (null or 0)))
        && !GoalCheck.Problems(goal, level).Any();
}
