namespace Mirelglow;

/// <summary>Watches how long finished runs of three stand before they burn. To a player, each moment of it looks like a fault.</summary>
sealed class StandingRuns(GameLogic board)
{
    static readonly (int X, int Y)[] ways = [(1, 0), (0, 1)];

    /// <summary>Frames, for each square and way that a run may begin with.</summary>
    readonly Dictionary<(Cell, int), int> standing = [];

    /// <summary>In frames.</summary>
    public int Longest { get; private set; }

    /// <summary>Once a frame. What a sweep, a blast or a mega holds does not count: there is enough to see.</summary>
    public void Look()
    {
        if (board.Falls.Any) return;
        foreach (var cell in board.visibleCells)
            for (int way = 0; way < ways.Length; way++)
            {
                int frames = IsFinished(cell, ways[way]) ? standing.GetValueOrDefault((cell, way)) + 1 : 0;
                standing[(cell, way)] = frames;
                Longest = Math.Max(Longest, frames);
            }
    }

    static bool IsFinished(Cell first, (int X, int Y) way) =>
        first.candy is NormalCandy candy && Rests(candy)
        && first.GetNeighbourCell(way.X, way.Y) is { candy: NormalCandy second } middle && Rests(second) && second.Color == candy.Color
        && middle.GetNeighbourCell(way.X, way.Y)?.candy is NormalCandy third && Rests(third) && third.Color == candy.Color;

    static bool Rests(NormalCandy candy) =>
        candy is { willBeKilled: false, ignoreCellOnKilled: false, Cell.IsVisible: true }
        && candy.IsUnlockedAndReadyInProgress() && !candy.CanFallDown();
}
