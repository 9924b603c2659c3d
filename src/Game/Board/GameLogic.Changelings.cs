/*
 * Keeps the board's changeling pieces in a set, so that a piece added twice is held once.
 */
namespace Mirelglow;

public partial class GameLogic
{
    /// <summary>Pieces that turn into others after each move.</summary>
    [NotStored] public HashSet<CandyObject> changelingPieces = [];
    /// <summary>
    /// TotalNoOfChangelings returns lastNumberOfChangeling, not the size of changelingPieces, so
    /// this number has to be kept current by itself.
    /// </summary>
    [NotStored] public int lastNumberOfChangeling, totalChangelingWeight;

    public void AddChangeling(CandyObject? candy) => throw new NotImplementedException();
    public void SetChangeling(CandyObject candy, Changeling changeling) => throw new NotImplementedException();
    public void StartChangeColor(CandyObject candy) => throw new NotImplementedException();
    public CandyWeight GenerateNewChangelingObject() => throw new NotImplementedException();
}
