namespace Mirelglow;

/// <summary>Counts as any colour, and tries those of its neighbours.</summary>
public sealed class JokerCandy : BaseColorCandy
{
    public override ItemKind GetKind() => ItemKind.Joker;
    public override ColorKind GetColor() => ColorKind.None;
    public override bool FitColor(ColorKind checkColor) => true;
    public override bool ActivateOnSwapPrivate(CandyObject b) => false;

    /// <summary>Each colour once. The joker is held meanwhile, so that it lives to complete a second run.</summary>
    public override void CheckBurnPrivate(bool forced)
    {
        Span<ColorKind> tried = stackalloc ColorKind[GameLogic.Neighbours4.Length];
        int count = 0;
        using var held = Lock();
        foreach (var (x, y) in GameLogic.Neighbours4)
            if (BeyondJokers(x, y) is ColorCandy neighbour && !tried[..count].Contains(neighbour.Color))
                CheckBurnPrivateWithColor(tried[count++] = neighbour.Color, forced);
    }

    // One that has only jokers beside it may still be the best placed of a run, and the others wait for it.
    CandyObject? BeyondJokers(int dx, int dy)
    {
        int distance = 1;
        while (GetNeighbour(dx * distance, dy * distance) is JokerCandy) distance++;
        return GetNeighbour(dx * distance, dy * distance);
    }

    public override bool CanBurn()
    {
        foreach (var (x, y) in GameLogic.Neighbours4)
            if (GetNeighbour(x, y) is ColorCandy neighbour && CanBurnWithColor(neighbour.Color, checkReady: false)) return true;
        return false;
    }

    public override bool CanBurnLine(bool checkReady) => GetBurnLineLength(checkReady) > 2;

    /// <summary>The last neighbour with a run counts, not the one with the longest.</summary>
    public override int GetBurnLineLength(bool checkReady)
    {
        int length = 0;
        foreach (var (x, y) in GameLogic.Neighbours4)
            if (GetNeighbour(x, y) is ColorCandy neighbour && GetMaxLine(neighbour.Color, checkReady: true) is >= 2 and var line)
                length = line + 1;
        return length;
    }

    public override List<CandyObject> GetBurnAffectedPieces()
    {
        List<CandyObject> pieces = [];
        foreach (var (x, y) in GameLogic.Neighbours4)
            if (GetNeighbour(x, y) is ColorCandy neighbour && GetMaxLinePieces(neighbour.Color, checkReady: true) is { Count: > 1 } line)
                pieces = [.. line, this];
        return pieces;
    }
}
