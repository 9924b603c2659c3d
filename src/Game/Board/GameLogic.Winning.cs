using System.Collections;

namespace Mirelglow;

public partial class GameLogic
{
    [NotStored] public int movesLeftWhenWon, movesLeftBeforeWin;
    /// <summary>Between the water's last way and the result.</summary>
    [NotStored] public float levelFinishTimer = 1;

    /// <summary>Wins the level when all goals are met.</summary>
    public bool CheckWin() => throw new NotImplementedException();
    public override void Win() => throw new NotImplementedException();
    public IEnumerator WaitForCrash() => throw new NotImplementedException();
    public void SkipWinSequence() => throw new NotImplementedException();
    public void LevelComplete() => throw new NotImplementedException();
    public virtual void LevelCompleteFinish(WinLevelModel winLevelModel) => throw new NotImplementedException();
}
