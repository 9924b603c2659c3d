namespace Mirelglow;

/// <summary>The goal to lead the water to its gate.</summary>
public sealed class WaterReachTargetPanel : TargetItem
{
    public SceneObject? optionalIcon;

    public override void Sync()
    {
        if (The.gameLogic is not { gameStarted: true } board) return;
        optionalIcon?.Active = The.level?.WinCondition == WinCondition.WaterReachFinish;
        if (!board.gameEnded && board.GetReachedGateByWater(input: false) != null) CollectedAnimation();
    }
}
