namespace Mirelglow;

/// <summary>How one of several pictures is chosen for a corner.</summary>
public enum CornerFillKind { Default = 0, Random = 1, Anternation = 2 }

/// <summary>The pictures that look alike for one shape of corner.</summary>
[Data]
public sealed class Corner
{
    public SceneObject[] variants = [];
}

/// <summary>The frame around the field, laid from pictures for each corner point.</summary>
[Data]
public sealed class Corners
{
    public CornerFillKind fillKind;
    /// <summary>
    /// By which of the four squares around a point belong to the field: 1 above right, 2 below right, 4 below left, 8 above left.
    /// </summary>
    public Corner[] corners = [];

    public void FillCorners(int numberOfColumns, int numberOfRows, Func<int, int, bool> isAvailable,
        Action<int, int, SceneObject> result, bool invert)
    {
        for (int column = 0; column <= numberOfColumns; column++)
            for (int row = 0; row <= numberOfRows; row++)
            {
                int mask = 0;
                if (isAvailable(column, row - 1) != invert) mask |= 1;
                if (isAvailable(column, row) != invert) mask |= 2;
                if (isAvailable(column - 1, row) != invert) mask |= 4;
                if (isAvailable(column - 1, row - 1) != invert) mask |= 8;
                if (mask >= corners.Length || corners[mask].variants.Length == 0)
                    Log.Error("Not corner with index " + mask);
                else if (Utils.GetArrayElement(corners[mask].variants, PickVariant(column, row, mask), log: true) is { } template)
                    result(column, row, template);
            }
    }

    int PickVariant(int column, int row, int mask)
    {
        int count = corners[mask].variants.Length;
        switch (fillKind)
        {
            case CornerFillKind.Default or CornerFillKind.Anternation:
                int index = (column + row) % count;
                // Two pictures alternate along an edge; these shapes sit on the other side of it.
                return count == 2 && mask is 2 or 4 or 7 or 9 or 11 or 13 or 14 ? 1 - index : index;
            case CornerFillKind.Random: return Rng.Effects.Range(0, count);
            default: return 0;
        }
    }
}

/// <summary>The corners of one kind of board.</summary>
public sealed class CornersPrefab : Component
{
    public Corners corners = new();
    public bool invert;
}
