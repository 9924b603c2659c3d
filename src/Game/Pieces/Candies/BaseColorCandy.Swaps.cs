namespace Mirelglow;

// What a swap would bring: the pieces change places in the grid for a moment, and nobody sees it.
public abstract partial class BaseColorCandy
{
    public override bool CanCombo(CandyObject b, bool checkReady)
    {
        var partner = b as BaseColorCandy;
        if (partner is null && !b.CanMove()) return false;
        Logic.SpawnCandyTemp(this, b);
        bool matches = CanBurnLine(checkReady) || partner is not null && partner.CanBurnLine(checkReady);
        Logic.SpawnCandyTemp(this, b);
        return matches;
    }

    public override int GetSwapEstimation(CandyObject b)
    {
        if (b is not BaseColorCandy partner) return 0;
        Logic.SpawnCandyTemp(this, b);
        int value = Math.Max(Estimation(), partner.Estimation());
        Logic.SpawnCandyTemp(this, b);
        return value;
    }

    int Estimation() => CanBurnLine(checkReady: true) ? GetSpawEstimation(GetBurnLineLength(checkReady: true), GetBurnAffectedPieces()) : 0;

    /// <summary>What destroying the candies of a run is worth, with what lies below and beside them.</summary>
    public int GetSpawEstimation(int maxLine, List<CandyObject> a)
    {
        if (maxLine < 3) return 0;
        int value = maxLine switch { 3 => 0, 4 => 200, _ => 400 };
        var beside = new HashSet<Cell>();
        foreach (var candy in a)
        {
            var cell = candy.Cell!;
            value += cell.GetEstimatedScore();
            foreach (var (x, y) in GameLogic.Neighbours4)
                if (Logic.GetCell(cell.column + x, cell.row + y) is { } next && (next.candy == null || !a.Contains(next.candy))
                    && beside.Add(next))
                    value += next.GetNeighbourEstimatedScore();
        }
        return value;
    }
}
