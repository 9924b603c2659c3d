using System.Collections;

namespace Mirelglow;

// A piece counts what it holds of the board's locks, so that its death can give them back.
public abstract partial class CandyObject
{
    const float ReadyWait = 0.1f;

    RoutineHandle readyWait;
    // Goes up when a dying piece has given back everything.
    int lockRound;

    /// <summary>Holds the piece and the board.</summary>
    public void Lock()
    {
        lockedCommon++;
        locked++;
        Logic.Lock();
    }

    public void Unlock()
    {
        lockedCommon--;
        Logic.Unlock();
        UnlockThis();
    }

    public void LockThis() => locked++;

    public void UnlockThis()
    {
        locked--;
        if (locked <= 0 && needToKill)
            KillRaw(stopRoutines: true, effect: true, Logic.GenerateComboId(), killNeighboursInFuture, killJelly: true);
    }

    public void LockThisSoft()
    {
        if (!killed) softLocked++;
    }

    public void UnlockThisSoft() => softLocked--;

    public void LockFall()
    {
        lockedFall++;
        LockThisSoft();
        Logic.LockFall();
    }

    public void UnlockFall()
    {
        lockedFall--;
        UnlockThisSoft();
        Logic.UnlockFall();
    }

    public void BlockInput()
    {
        if (killed) return;
        lockedInput++;
        LockThisSoft();
        Logic.BlockInput();
    }

    public void UnblockInput()
    {
        lockedInput--;
        UnlockThisSoft();
        Logic.UnblockInput();
    }

    /// <summary>Gives back all that the board counts; locks of the piece alone stay with those who took them.</summary>
    public void UnlockAll()
    {
        lockRound++;
        while (lockedFall > 0) UnlockFall();
        while (lockedInput > 0) UnblockInput();
        while (lockedCommon > 0) Unlock();
    }

    /// <summary>The board is stuck: the piece drops whatever it does and holds, and stands in its square.</summary>
    public void BreakFree()
    {
        StopAllRoutines();
        UnlockAll();
        while (locked > 0) UnlockThis();
        if (killed) Destroy(Owner);
        else NormalizePosition(null, MovementKind.None);
    }

    public void UnlockIn(float f)
    {
        if (f <= 0) return;
        Lock();
        CallLater(Unlock, f);
    }

    public void UnlockFallIn(float f)
    {
        if (f <= 0) return;
        LockFall();
        CallLater(UnlockFall, f);
    }

    public void CheckLocks()
    {
        if (locked > 0) Log.Error($"Stopping the routines of {this} while it is locked", this);
    }

    /// <summary>For holders that outlive the piece: one that dies meanwhile has given the lock back itself.</summary>
    public readonly struct HeldLock(CandyObject candy)
    {
        readonly int round = candy.lockRound;

        public CandyObject Candy => candy;

        public void Release()
        {
            if (candy.lockRound == round) candy.Unlock();
        }
    }

    public HeldLock Hold()
    {
        Lock();
        return new HeldLock(this);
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
