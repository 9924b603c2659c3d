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

    bool IsMet(WinTargetInternal target)
    {
        switch (target.winCondition)
        {
            case WinCondition.None: return false;
            case WinCondition.Scores: return WinByScores();
            case WinCondition.DestroyTargetItems or WinCondition.CollectTargetItems or WinCondition.ShowTargetItems:
                return WinByEmptyTargetItems(target.targetPieces);
            case WinCondition.DestroyAllJelly: return WinByDestroyAllJelly();
            case WinCondition.DestroyAllChocolate: return WinByDestroyAllChocolate();
            case WinCondition.DestroyAllMovingJelly: return WinByDestroyAllMovingJelly();
            case WinCondition.DestroyAllCakeCandy: return WinByDestroyAllCakeCandy();
            case WinCondition.DestroyAllCreme: return WinByDestroyAllCreme();
            case WinCondition.DestroyAllChangeling: return WinByDestroyAllChangeling();
            case WinCondition.WaterReachFinish: return GetReachedGateByWater(input: false) != null;
            default:
                Log.Error("Unknown " + The.level!.WinCondition);
                return false;
        }
    }

    public bool WinByScores() => score >= The.level!.TargetScore;

    public static bool WinByEmptyTargetItems(List<ItemCount> items)
    {
        foreach (var item in items)
            if (item.Count > 0) return false;
        return true;
    }

    public bool WinByDestroyAllJelly() => TotalNoOfJellies < 1;
    public bool WinByDestroyAllChocolate() => Chocolate.Instances.Count == 0;
    public bool WinByDestroyAllMovingJelly() => TotalNoOfMovingJellies < 1;
    public bool WinByDestroyAllCakeCandy() => TotalNoOfCakes < 1;
    public bool WinByDestroyAllCreme() => TotalNoOfCreme < 1;

    // While the board is locked a changeling may be between two candies. The show after the win locks it too, and must not undo the win.
    public bool WinByDestroyAllChangeling() => (IsUnlocked() || gameEnded) && changelingPieces.Count == 0;
}
