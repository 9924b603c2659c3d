using System.Collections;

namespace Mirelglow;

public partial class GameLogic
{
    /// <summary>The last move's cascade has been brought to its end.</summary>
    [NotStored] public bool afterMoveCalled = true;
    /// <summary>Chocolate that lost a piece does not grow.</summary>
    [NotStored] public bool anyChocolateKilled;
    /// <summary>Squares beside destroyed pieces that still have to hear of it.</summary>
    [NotStored] public HashSet<Cell> killedNeighbours = [];
    [NotStored] public float chocolateNextSpawnTimer;
    /// <summary>Of the level's clocks; a booster halves it.</summary>
    [NotStored] public float timerScale = 1;

    protected override void OnFrame() => throw new NotImplementedException();
    public virtual void AfterMove() => throw new NotImplementedException();

    public void OnNeighbourKilled(int column, int row, int comboId) => throw new NotImplementedException();
    public void KillNeighbours() => throw new NotImplementedException();
    public void CheckBurn() => throw new NotImplementedException();
    public bool WrappedsPendingDestroy() => throw new NotImplementedException();
    public void CheckChocolate() => throw new NotImplementedException();
    public IEnumerator CheckMovingJelly() => throw new NotImplementedException();
    public void OnUnlock() => throw new NotImplementedException();
    public void CheckJelly() => throw new NotImplementedException();
    /// <summary>Waves on one row or column come at most every half second.</summary>
    public bool IsLineEffectAllowed(int column, int row, LineCandyOrientation orientation) => throw new NotImplementedException();
}
