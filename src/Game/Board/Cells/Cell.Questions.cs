namespace Mirelglow;

public sealed partial class Cell
{
    const int CageWeight = 300;

    public bool IsAvailable => cellConfig.isAvalable && canMove;
    /// <summary>The first pieces come only here.</summary>
    public bool CanFill => cellConfig.isAvalable;
    /// <summary>Neither scrolled away nor still to come.</summary>
    public bool IsInView => row >= board.minVisibleRow && row <= board.maxVisibleRow;
    /// <summary>In view, and not darkened by a lesson.</summary>
    public bool IsVisible => isVisible && IsInView;
    /// <summary>To count each piece once: a cake stands on four squares, and belongs to one.</summary>
    public CandyObject? OwnCandy => candy?.Cell == this ? candy : null;
    public bool HasMovingJelly => movingJelly != null;
    /// <summary>Something else is hit before the piece.</summary>
    public bool IsCandyProtected => cage || HasMovingJelly;
    public bool CanExplode => !IsCandyProtected;

    /// <summary>Nothing here holds a piece back.</summary>
    public bool CanMove()
    {
        if (!cellConfig.isAvalable && !cellConfig.isPassable || cage || candy is { } piece && !piece.CanMoveInternal()) return false;
        return movingJelly?.CanMove() ?? content?.CanMove() ?? true;
    }

    public bool CanMoveUser() => cellConfig.isAvalable && canMove && IsVisible && CanMove();
    public bool CanBurnCandy() => IsVisible && !cage && (content?.CanMove() ?? true);
    public bool CanShuffle() => candy is { } piece && CanMove() && piece.CanShuffle();

    // Goals need these pieces, and a pot would only go on pouring.
    public bool CanProtectorOrCandyBeRemovedByKillerBooster() =>
        IsVisible && IsAvailable && (IsCandyProtected || candy?.GetKind() is not (null or ItemKind.Harvest or ItemKind.ChocolateGenerator
            or ItemKind.FlowerDry or ItemKind.FlowerFlooded or ItemKind.HarvestWater));

    // Of the plain candies only those without a task of their own.
    public bool CanJokerBePlaced() => IsVisible && IsAvailable && candy?.GetType() == typeof(NormalCandy);

    public bool CanPassWater() =>
        cellConfig.isAvalable && (content?.GetCellKind() ?? CellKind.Normal) == CellKind.Normal && (candy?.CanPassWater() ?? true);

    public ColorKind GetColor() => candy?.GetColor() ?? ColorKind.None;

    /// <summary>What a hint gains by hitting this square. Lower squares weigh more: more falls.</summary>
    public int GetEstimatedScore() =>
        row + (content?.GetEstimatedScore() ?? 0) + (cage ? CageWeight : 0) + (movingJelly?.GetEstimatedScore() ?? 0);

    public int GetNeighbourEstimatedScore() => content?.GetNeighbourEstimatedScore() ?? 0;
}
