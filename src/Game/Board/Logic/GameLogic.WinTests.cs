namespace Mirelglow;

public partial class GameLogic
{
    /// <summary>All goals are met.</summary>
    public virtual bool IsWin()
    {
        foreach (var target in winTargets)
            if (!IsMet(target)) return false;
        GameGui.Sync();
        return true;
    }

    bool IsMet(WinTargetInternal target) => GoalSetup.Of(target.winCondition)?.IsMet(this, target.targetPieces) ?? false;

    public bool WinByScores() => score >= The.level!.TargetScore;

    public static bool WinByEmptyTargetItems(List<ItemCount> items)
    {
        foreach (var item in items)
            if (item.Count > 0) return false;
        return true;
    }

    public bool WinByDestroyAllJelly() => AreGone(WinCondition.DestroyAllJelly);
    public bool WinByDestroyAllChocolate() => AreGone(WinCondition.DestroyAllChocolate);
    public bool WinByDestroyAllMovingJelly() => AreGone(WinCondition.DestroyAllMovingJelly);
    public bool WinByDestroyAllCakeCandy() => AreGone(WinCondition.DestroyAllCakeCandy);
    public bool WinByDestroyAllCreme() => AreGone(WinCondition.DestroyAllCreme);
    bool AreGone(WinCondition goal) => GoalSetup.Of(goal)!.Left(this) < 1;

    // While the board is locked a changeling may be between two candies. The show after the win locks it too, and must not undo the win.
    public bool WinByDestroyAllChangeling() => (IsUnlocked() || gameEnded) && changelingPieces.Count == 0;
}
