namespace Mirelglow;

public sealed partial class Cell
{
    /// <summary>Two neighbours that would make a line of three with a piece here.</summary>
    static readonly (XY First, XY Second)[] linePairs =
    [
        (new(-2, 0), new(-1, 0)), (new(-1, 0), new(1, 0)), (new(1, 0), new(2, 0)),
        (new(0, -2), new(0, -1)), (new(0, -1), new(0, 1)), (new(0, 1), new(0, 2)),
    ];

    /// <summary>The square in which a piece that comes in here will rest, once all before it have landed.</summary>
    public Cell GetPossibleTargetCellForCandy()
    {
        List<Cell> way = [this];
        int dropping = candy?.dropping == true ? 1 : 0;
        for (var next = Down; next != null && !way.Contains(next); next = next.Down)
        {
            if (next.candy is { dropping: false }) break;
            if (next.candy != null) dropping++;
            way.Add(next);
        }
        return way[Math.Clamp(way.Count - 1 - dropping, 0, way.Count - 1)];
    }

    /// <summary>The colour that completes most lines here, or none.</summary>
    public ColorKind GetColorForBestMatch()
    {
        var best = ColorKind.None;
        int most = 0;
        for (int i = 0; i < linePairs.Length; i++)
        {
            if (ColourOf(linePairs[i]) is not (var colour and not ColorKind.None)) continue;
            int count = 0;
            foreach (var pair in linePairs)
                if (ColourOf(pair) == colour) count++;
            if (count > most) (best, most) = (colour, count);
        }
        return best;
    }

    ColorKind ColourOf((XY First, XY Second) pair)
    {
        var colour = RunColourAt(pair.First);
        return CandyHelper.IsRealColor(colour) && colour == RunColourAt(pair.Second) ? colour : ColorKind.None;
    }

    // Only what a run from here would take with it. A pair that stays would call for its colour again and again.
    ColorKind RunColourAt(XY offset)
    {
        var cell = this;
        for (int step = Math.Abs(offset.x + offset.y); step > 0; step--)
            cell = cell?.GetNeighbourCell(Math.Sign(offset.x), Math.Sign(offset.y));
        return cell is { IsInView: true, candy: ColorCandy piece } ? piece.Color : ColorKind.None;
    }

    public ColorKind GetColorWithoutBestCombo() => board.GetRandomColor(GetColorForBestMatch());
}
