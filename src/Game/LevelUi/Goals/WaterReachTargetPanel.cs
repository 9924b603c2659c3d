/*
 * Turns a yes-or-no goal into a count for TargetItem: 1 until the game has started and water has
 * reached the gate, then 0, which marks it as met.
 */
namespace Mirelglow;

/// <summary>The goal to lead the water to its gate.</summary>
public sealed class WaterReachTargetPanel : TargetItem
{
    public SceneObject? optionalIcon;

    public override void Sync()
    {
        optionalIcon?.Active = The.level?.WinCondition == WinCondition.WaterReachFinish;
        base.Sync();
    }

    public override void SetNewCount() =>
        newCount = The.gameLogic is { gameStarted: true } board && board.GetReachedGateByWater(input: false) != null ? 0 : 1;
}
