namespace Mirelglow;

/// <summary>Water that spreads over the board, on a grid six times finer than the squares.</summary>
public abstract class WaterFlow : Component
{
    public const int scale = 6;
    public const float floodScale = 10.5f;

    /// <summary>Nothing rose in the last step.</summary>
    [NotStored] public bool isReady = true;
    /// <summary>The lowest row with a full square; far above the board at first.</summary>
    [NotStored] public int maxYfilled;

    protected abstract void FillCellFull(int x, int y);
    protected abstract void FillCellPartially(int x, int y, float t);
    protected abstract void OnFilledBigCell(int i, int j);
    public virtual void ManualStart(int width1, int height1, int beforex1, int beforey1, int afterx1, int aftery1, Func<int, int, bool> isAvailableCallback) => throw new NotImplementedException();
    public virtual void ManualUpdate() => throw new NotImplementedException();
    public void Add(int x, int y, GateSide side) => throw new NotImplementedException();
    public bool IsFlooded(int x, int y) => throw new NotImplementedException();
}
