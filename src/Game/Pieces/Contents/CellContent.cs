namespace Mirelglow;

/// <summary>What lies in a square besides its piece.</summary>
public abstract class CellContent : Component
{
    [NotStored] public Cell? cell;
    /// <summary>The blast that took the cage above spares this.</summary>
    [NotStored] public int ignoreCombo;

    public virtual void ManualStart(Cell cell1) => throw new NotImplementedException();
    public virtual void Kill() => throw new NotImplementedException();
    public abstract void OnCandyKilled();
    /// <summary>Whether the piece above may move.</summary>
    public abstract bool CanMove();
    public abstract void OnNeighbourKilled(int comboId);
    /// <summary>One hit.</summary>
    public abstract void ClearContent();
    public abstract int GetEstimatedScore();
    public abstract int GetNeighbourEstimatedScore();
    public abstract CellKind GetCellKind();
}
