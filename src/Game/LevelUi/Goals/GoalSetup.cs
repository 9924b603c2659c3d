namespace Mirelglow;

/// <summary>What the game knows of a kind of goal.</summary>
/// <param name="IsMet">Its list of pieces counts down while it is played.</param>
public sealed record GoalInfo(WinCondition Kind, Func<GameLogic, List<ItemCount>, bool> IsMet)
{
    public bool ListsPieces { get; init; }
    /// <summary>What its panel shows and counts, where it lists none.</summary>
    public ItemKind Piece { get; init; }
    public Func<GameLogic, int> Left { get; init; } = static _ => 0;
    /// <summary>Before play.</summary>
    public Func<LevelConfig, int> InLevel { get; init; } = static _ => 0;
    /// <summary>What the view of a high board follows.</summary>
    public Func<List<ItemCount>, IEnumerable<ItemKind>> Follows { get; init; } = static _ => [];
}

/// <summary>
/// A row for each kind of goal. A new one is a member of <see cref="WinCondition"/>, a row, a panel in the template "Goals" and its texts.
/// </summary>
public static class GoalSetup
{
    static readonly GoalInfo[] rows =
    [
        new(WinCondition.Scores, static (board, _) => board.WinByScores()),
        Listed(WinCondition.DestroyTargetItems),
        Listed(WinCondition.CollectTargetItems),
        Listed(WinCondition.ShowTargetItems) with { Follows = static _ => [] },
        AllGone(WinCondition.DestroyAllJelly, ItemKind.Jelly,
            static board => board.TotalNoOfJellies, static level => level.GetTotalNoOfJellies()),
        AllGone(WinCondition.DestroyAllChocolate, ItemKind.Chocolate,
            static board => board.TotalNoOfChocolate, static level => level.GetTotalNoOfChocolate()),
        AllGone(WinCondition.DestroyAllMovingJelly, ItemKind.MovingJelly,
            static board => board.TotalNoOfMovingJellies, static level => level.GetTotalNoOfMovingJellies()),
        AllGone(WinCondition.DestroyAllCakeCandy, ItemKind.Cake,
            static board => board.TotalNoOfCakes, static level => level.GetTotalNoOfCakes()),
        AllGone(WinCondition.DestroyAllCreme, ItemKind.Creme1,
            static board => board.TotalNoOfCreme, static level => level.GetTotalNoOfCreme())
            with { Follows = static _ => [ItemKind.Creme1, ItemKind.Creme2, ItemKind.Creme3, ItemKind.Creme4] },
        AllGone(WinCondition.DestroyAllChangeling, ItemKind.AnyChangeling,
            static board => board.TotalNoOfChangelings, static level => level.GetTotalNoOfChangelings())
            with { IsMet = static (board, _) => board.WinByDestroyAllChangeling() },
        new(WinCondition.WaterReachFinish, static (board, _) => board.GetReachedGateByWater(input: false) != null)
            { Follows = static _ => GameLogic.IsWaterMechanics ? [ItemKind.Water_OnlyFollow] : [] },
    ];

    /// <summary>None for a goal without a row.</summary>
    public static GoalInfo? Of(WinCondition kind)
    {
        foreach (var row in rows)
            if (row.Kind == kind) return row;
        return null;
    }

    static GoalInfo Listed(WinCondition kind) => new(kind, static (_, pieces) => GameLogic.WinByEmptyTargetItems(pieces))
        { ListsPieces = true, Follows = static pieces => pieces.Select(static item => item.ItemKind) };

    static GoalInfo AllGone(WinCondition kind, ItemKind piece, Func<GameLogic, int> left, Func<LevelConfig, int> inLevel) =>
        new(kind, (board, _) => left(board) < 1) { Piece = piece, Left = left, InLevel = inLevel, Follows = _ => [piece] };
}
