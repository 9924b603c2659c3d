using System.Collections;

namespace Mirelglow;

/// <summary>A line candy without a colour that goes off by a tap or any swap, once the board has come to rest after it appeared.</summary>
public sealed class LineBomb : LineCandy
{
    const float RestTime = 0.1f;
    const float BurnDelay = 0.05f;

    public void ManualStart(Cell cell, LineCandyOrientation orientation1, bool silent)
    {
        if (!Logic.gameEnded)
        {
            activationDisabled = true;
            StartRoutine(WaitForActive());
        }
        ManualStart(cell, ColorKind.None, orientation1, silent);
    }

    IEnumerator WaitForActive()
    {
        yield return Wait.For(RestTime);
        while (!Logic.IsReady()) yield return null;
        yield return Wait.For(RestTime);
        activationDisabled = false;
    }

    /// <summary>A run that can't go off yet would be resolved again and again, and the board would never rest.</summary>
    public override bool FitColor(ColorKind checkColor) => !activationDisabled && base.FitColor(checkColor);

    public override bool CanExplodeOnSpotInternal() => true;
    public override bool CanCombo(CandyObject b, bool checkReady) => b.CanMove();

    public override bool ActivateOnSwapPrivate(CandyObject b)
    {
        if (b is LineCandy or WrappedCandy) return base.ActivateOnSwapPrivate(b);
        if (b is MegaCandy) return b.ActivateOnSwap(this);
        int comboId = Logic.GenerateComboId();
        if (Logic.gameEnded) BurnCoroutine(scores: false, lineBurn: true, comboId);
        else StartRoutine(WaitForBurn(comboId));
        return true;
    }

    IEnumerator WaitForBurn(int comboId)
    {
        Ready = false;
        yield return Wait.For(BurnDelay);
        BurnCoroutine(scores: false, lineBurn: true, comboId);
    }
}
