namespace Mirelglow;

/// <summary>Finds goals that no play can meet: the board would give them up at the start, or never be done with them.</summary>
static class GoalCheck
{
    /// <summary>Names each at its own "goal" line.</summary>
    public static void Check(LevelConfig level, List<LevelEntry> entries)
    {
        var lines = entries.Where(static entry => entry.Name == "goal").Select(static entry => entry.Head);
        foreach (var (goal, line) in level.allWinTargets.Zip(lines))
            foreach (string problem in Problems(goal, level)) line.Error(problem);
    }

    public static IEnumerable<string> Problems(WinTarget goal, LevelConfig level)
    {
        var squares = level.rows!.SelectMany(static row => row?.cells ?? []).OfType<CellConfig>()
            .Where(static cell => cell.isAvalable).ToList();
        if (goal.WinCondition == WinCondition.DestroyAllChocolate
            && squares.Exists(static cell => cell.startItem == ItemKind.ChocolateGenerator))
            yield return "the chocolate never ends, for nothing destroys a ChocolateGenerator: ask for a number of Chocolate";
        if (goal.WinCondition is not (WinCondition.DestroyTargetItems or WinCondition.CollectTargetItems)) yield break;

        foreach (var item in goal.TargetPieces.OfType<ItemCount>())
        {
            int atStart = squares.Count(cell => Fits(cell, item));
            int coming = level.ItemGenerator.Sum(generator => generator != null && GameLogic.Fit(generator, item) ? generator.Count : 0);
            if (item.ItemKind is ItemKind.Jelly or ItemKind.MovingJelly)
                yield return $"{item.ItemKind} is no piece: its goal is DestroyAll{item.ItemKind}";
            else if (item.Count < 0 && atStart == 0)
                yield return $"the goal wants all {item.ItemKind}, and the board begins with none";
            else if (!GameLogic.IsMadeInPlay(item, level) && atStart + coming < item.Count)
                yield return $"the goal wants {item.Count} {item.ItemKind}, and the level has {atStart + coming}";
            else if (HoldsTheView(item, level))
                yield return $"the view follows the goal's {item.ItemKind}, which never runs out, so it never scrolls: add a line 'follow KIND'";
        }
    }

    static bool HoldsTheView(ItemCount item, LevelConfig level) =>
        item.ItemKind == ItemKind.Normal && level.numberOfRows > GameLogic.MaxVerticalVisibleRows
        && level.followCustom.Count == 0 && !level.doNotGenerateNormalPieces;

    // A colour that is left to chance may be the wanted one.
    static bool Fits(CellConfig cell, ItemCount item) =>
        (item.Color == ColorKind.None || cell.startColor == ColorKind.None || cell.startColor == item.Color)
        && (cell.startItem == item.ItemKind || (cell.startItem, item.ItemKind) switch
        {
            (ItemKind.NormalWithChangeling, ItemKind.AnyChangeling or ItemKind.Normal) => true,
            (_, ItemKind.AnyChangeling) => cell.changeling,
            (ItemKind.Bomb, ItemKind.BombDefused) => true,
            (ItemKind.LineHorizontal or ItemKind.LineVertical, ItemKind.LineCandy) => true,
            (ItemKind.LineCandy, ItemKind.LineHorizontal or ItemKind.LineVertical) => true,
            _ => false,
        });
}
