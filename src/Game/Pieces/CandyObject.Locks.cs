using System.Collections;

namespace Mirelglow;

// What a piece holds while it is at work, or while others work with it. All of it ends with the piece.
public abstract partial class CandyObject
{
    const float ReadyWait = 0.1f;

    RoutineHandle readyWait;

    /// <summary>Holds the piece, and the others' search for matches.</summary>
    public Hold Lock() => Logic.Matches.Hold(this);

    /// <summary>The piece alone: it can't die and does not fall.</summary>
    public Hold LockThis() => Logic.Pieces.Hold(this);
    public Hold LockFall() => Logic.Falls.Hold(this);
    public Hold BlockInput() => killed ? default : Logic.Touches.Hold(this);
    public bool IsLocked() => IsHolding && (Logic.Pieces.IsHeldBy(this) || Logic.Matches.IsHeldBy(this));

    /// <summary>Keeps the others from matching for so long.</summary>
    public void UnlockIn(float seconds) => HoldFor(seconds, Logic.Matches);
    /// <summary>Keeps everything from beginning to fall for so long.</summary>
    public void UnlockFallIn(float seconds) => HoldFor(seconds, Logic.NewFalls);

    void HoldFor(float seconds, Holds held)
    {
        if (seconds > 0) CallLater(held.Hold(this).Dispose, seconds);
    }

    /// <summary>A kill that has waited for the last hold.</summary>
    public void DieIfDue()
    {
        if (needToKill && !IsLocked())
            KillRaw(stopRoutines: true, effect: true, Logic.GenerateComboId(), killNeighboursInFuture, killJelly: true);
    }

    /// <summary>The board is stuck: the piece drops whatever it does and holds, and stands in its square.</summary>
    public void BreakFree()
    {
        StopAllRoutines();
        if (killed) Destroy(Owner);
        else NormalizePosition(null, MovementKind.None);
    }

    public void SetReadyFalse()
    {
        readyWait.Stop();
        Ready = readyInProgress = false;
    }

    public void SetReadyTrue()
    {
        readyWait.Stop();
        readyWait = StartRoutine(BecomeReady());
    }

    /// <summary>For the board it has settled already; for matches only after a moment, when its neighbours have come too.</summary>
    IEnumerator BecomeReady()
    {
        readyInProgress = true;
        yield return Wait.For(ReadyWait);
        (Ready, readyInProgress) = (true, false);
        CheckBurn(forced: false);
    }
}
