namespace Mirelglow;

public sealed partial class Cell
{
    public bool IsAvailable => cellConfig.isAvalable && canMove;
    /// <summary>The first pieces come only here.</summary>
    public bool CanFill => cellConfig.isAvalable;
    public bool IsVisible => isVisible && row >= board.minVisibleRow && row <= board.maxVisibleRow;
    public bool HasMovingJelly => movingJelly != null;
    /// <summary>Something else is hit before the piece.</summary>
    public bool IsCandyProtected => cage || HasMovingJelly;
    public bool CanExplode => !IsCandyProtected;

    /// <summary>Nothing here holds a piece back.</summary>
    public bool CanMove() => throw new NotImplementedException();
    public bool CanMoveUser() => throw new NotImplementedException();
    public bool CanBurnCandy() => throw new NotImplementedException();
    public bool CanShuffle() => throw new NotImplementedException();
    public bool CanProtectorOrCandyBeRemovedByKillerBooster() => throw new NotImplementedException();
    public bool CanJokerBePlaced() => throw new NotImplementedException();
    public bool CanPassWater() => throw new NotImplementedException();
    public ColorKind GetColor() => candy?.GetColor() ?? ColorKind.None;
    /// <summary>How much a hint gains by hitting this square.</summary>
    public int GetEstimatedScore() => throw new NotImplementedException();
    public int GetNeighbourEstimatedScore() => content?.GetNeighbourEstimatedScore() ?? 0;
}
