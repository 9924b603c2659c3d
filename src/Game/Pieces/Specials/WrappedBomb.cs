/*
 * Lets a wrapped candy go off when swapped with a plain piece, and joins it with another bomb or a
 * line candy. GoOff explodes at once and arms the bomb; the inherited OnFrame then runs the last
 * explosion when the board is ready.
 */
using System.Collections;

namespace Mirelglow;

/// <summary>A wrapped candy without a colour that goes off by a tap or a swap.</summary>
public class WrappedBomb : WrappedCandy
{
    const float BurnDelay = 0.1f;

    public override ItemKind GetKind() => ItemKind.WrappedBomb;
    public override bool CanExplodeOnSpotInternal() => CanExplodeInternal();
    public override bool CanCombo(CandyObject b, bool checkReady) => b.CanMove();

    public override bool ActivateOnSwapPrivate(CandyObject b)
    {
        switch (b)
        {
            // Matches a WrappedBigBomb too, since it derives from this class.
            case WrappedBomb:
                b.MakeWay();
                BigBurn(Logic.GenerateComboId());
                return true;
            case LineCandy line:
                line.StartBurnWrapped(this, Cell!, Logic.GenerateComboId());
                return true;
            case NormalCandy or HarvestCandy:
                if (Logic.gameEnded) GoOff();
                else StartRoutine(WaitForBurn());
                return true;
            default:
                return false;
        }
    }

    IEnumerator WaitForBurn()
    {
        // Set before the delay, so PendingDestroy is already true while the bomb waits.
        pendingDestroy = true;
        yield return Wait.For(BurnDelay);
        while (!Logic.IsReady()) yield return null;
        GoOff();
    }

    void GoOff()
    {
        StartRoutine(Bomb(1, kill: false, Logic.GenerateComboId()));
        // Arm alone, unlike ActivateBomb, doesn't call OnCandyKilled.
        Arm(1);
    }
}
