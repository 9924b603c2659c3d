namespace Mirelglow;

/// <summary>What lies in a square besides its piece.</summary>
public abstract class CellContent : Component
{
    sealed class Names
    {
        public int NameIndex;
    }

    [NotStored] public Cell? cell;
    /// <summary>The blast that took the cage above spares this.</summary>
    [NotStored] public int ignoreCombo;

    protected static GameLogic Logic => The.gameLogic!;

    public virtual void ManualStart(Cell cell1)
    {
        cell = cell1;
        Name = $"{GetType().Name} ({cell1.column}x{cell1.row}){Host.Current.State<Names>().NameIndex++}";
    }

    public virtual void Kill()
    {
        if (cell != null) cell.content = null;
        Destroy(Owner);
    }

    /// <summary>The piece above has died.</summary>
    public abstract void OnCandyKilled();

    /// <summary>Whether the piece above may move.</summary>
    public abstract bool CanMove();

    /// <summary>A piece beside the square has died, and nothing stands above.</summary>
    public abstract void OnNeighbourKilled(int comboId);

    /// <summary>One hit.</summary>
    public abstract void ClearContent();
    public abstract int GetEstimatedScore();
    public abstract int GetNeighbourEstimatedScore();
    public abstract CellKind GetCellKind();
}
