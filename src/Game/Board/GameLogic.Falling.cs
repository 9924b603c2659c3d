/*
 * Declares how pieces fall and how squares get new ones, with a counter on the board instance.
 * Passing null as targetPosition is allowed when adding a piece.
 */
using System.Numerics;

namespace Mirelglow;

public partial class GameLogic
{
    /// <summary>Pieces that generators have made.</summary>
    [NotStored] public int generated;

    public void Fall() => throw new NotImplementedException();
    public void AddNewCandy(Cell cell, bool tryGenerateBestCandy, Vector3? targetPosition) => throw new NotImplementedException();
    public bool NoMovesFound() => throw new NotImplementedException();
    public bool CanPossiblyFallDown() => throw new NotImplementedException();
}
