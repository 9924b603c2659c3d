/*
 * Declares what a swap of two pieces goes through: whether they are neighbours, whether they
 * combine, whether a move is allowed now, and what it sets off. The methods take the pieces
 * themselves, ExplodeOnSpot a square.
 */
namespace Mirelglow;

public partial class GameLogic
{
    public bool AreNeighbours(CandyObject a, CandyObject b) => throw new NotImplementedException();
    public bool CanCombo(CandyObject a, CandyObject b, bool checkReady) => throw new NotImplementedException();
    public void SpawnCandyTemp(CandyObject a, CandyObject b) => throw new NotImplementedException();
    public bool CanMove() => throw new NotImplementedException();
    public bool Swap(CandyObject a, CandyObject b) => throw new NotImplementedException();
    public void MakeMove() => throw new NotImplementedException();
    public void CheckActivate(CandyObject a, CandyObject b) => throw new NotImplementedException();
    public bool ExplodeOnSpot(Cell cell) => throw new NotImplementedException();
}
