/*
 * Stands in for a running level, so that popups which ask for one get simple answers and a loss
 * leads straight to its popup.
 */
namespace Mirelglow;

/// <summary>A level without anything to play, for trying popups.</summary>
public sealed class GameLogicTest : GameLogicAbstract
{
    public override void Lose(LostCondition lostCondition, Action? afterLoseAction)
    {
        base.Lose(lostCondition, afterLoseAction);
        // Without a follow-up action, closing the loss has to lead somewhere, so QuitGame takes
        // its place.
        LoseLevelPopup.ShowPopup(lostCondition, afterLoseAction ?? The.scenesLogic.QuitGame);
    }

    public override int GetRewardAmountPerCast(SpellKind kind) =>
        kind == SpellKind.AddTime ? GameLogic.SecondsPerBooster : GameLogic.MovesPerBooster;

    public override bool CanPopupsPauseGame() => true;
    public override void OnBoosterUsed(SpellKind spellKind) { }
}
