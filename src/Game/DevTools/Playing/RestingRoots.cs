namespace Mirelglow;

/// <summary>Watches for how many moves no root stirs. A player sees then that the level is lost, and has to play on.</summary>
sealed class RestingRoots(GameLogic board)
{
    int places, moves;

    public int Longest { get; private set; }

    /// <summary>Before each move.</summary>
    public void Look()
    {
        var hash = new HashCode();
        bool hasRoots = false;
        foreach (var cell in board.visibleCells)
            if (cell.candy is HarvestCandy root)
            {
                hash.Add((cell, root));
                hasRoots = true;
            }
        int now = hash.ToHashCode();
        moves = hasRoots && now == places ? moves + 1 : 0;
        places = now;
        Longest = Math.Max(Longest, moves);
    }
}
