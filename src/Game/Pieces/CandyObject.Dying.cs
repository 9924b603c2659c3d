using System.Collections;
using System.Numerics;

namespace Mirelglow;

// The one way off the board. A locked piece dies when its last lock goes; square and neighbours feel each death once.
public abstract partial class CandyObject
{
    const float ShrinkTime = 0.8f;
    const float ObjectStays = 1;
    /// <summary>Each match of a chain bursts larger than the one before.</summary>
    const float ChainGrowth = 0.06f;

    /// <summary>After every completed death.</summary>
    public static event CandyKilldelegate? CandyKillEvent
    {
        add => Shared.Killed += value;
        remove => Shared.Killed -= value;
    }

    /// <param name="forced">Whoever holds the piece.</param>
    /// <param name="stopRoutines">Off for a piece that still has something to do.</param>
    public void CandyKill(bool forced, bool stopRoutines, bool effect, int comboId, bool killNeighbours, bool killJelly)
    {
        Count();
        if (forced || !IsLocked()) KillRaw(stopRoutines, effect, comboId, killNeighbours, killJelly);
        else if (!needToKill)
        {
            if (effect) KillEffect();
            needToKill = true;
            killNeighboursInFuture = killNeighbours;
        }
        SoundCandyManager.instance?.PlayOnKill(GetKind(), GetColor());
    }

    public void KillRaw(bool stopRoutines, bool effect, int comboId, bool killNeighbours, bool killJelly)
    {
        willBeKilled = true;
        if (killed) return;
        if (!ignoreCellOnKilled) OnCandyKilled(comboId, killNeighbours, prekill: false, killJelly);
        KillSilent(stopRoutines, effect);
        Shared.Killed?.Invoke(this);
    }

    /// <summary>What the death does to its square, the squares beside it and the goals.</summary>
    public void OnCandyKilled(int comboId, bool killNeighbours, bool prekill, bool killJelly)
    {
        if (Cell != null)
        {
            if (AllowCellOnCandyKilled()) Cell.OnCandyKilled(prekill, killJelly);
            if (killNeighbours) Logic.OnNeighbourKilled(Cell.column, Cell.row, comboId);
        }
        else Log.Error("Cell was null on Candy Killed ComboId:" + comboId, this);
    }

    /// <summary>For goals and for the village the piece is destroyed, once.</summary>
    void Count()
    {
        if (willBeKilled) return;
        willBeKilled = true;
        FlyToGoal();                                                   // first: the goal counts on arrival
        Logic.OnDestroyCandy(this);
    }

    void FlyToGoal()
    {
        if (CandyMovementSettings.instance is not { } flights) return;
        if (flights.prefabMovementObject != null) flights.CreateMovementObject(this, GetKind(), GetColor());
        else if (flights.prefabObject != null) flights.CreateMovementUIObject(this, GetKind(), GetColor());
    }

    /// <summary>The effects of a death that is yet to come. In a cage the piece will live: the cage has taken the hit.</summary>
    public void PreKillCandy(int comboId, bool killNeighbours)
    {
        SetSurvivesCombo();
        ignoreCellOnKilled = true;
        OnCandyKilled(comboId, killNeighbours, prekill: true, killJelly: true);
    }

    public void SetSurvivesCombo() => survivesCombo = Cell is { cage: true };

    /// <summary>The match is over and the piece lives: its next death counts in full.</summary>
    public void Survive() => survivesCombo = ignoreCellOnKilled = false;

    public void KillWithoutAnimation() => killWithoutDestroyAnimation = true;

    /// <summary>Off the board without a trace, whatever holds it.</summary>
    protected void Vanish() =>
        CandyKill(forced: true, stopRoutines: true, effect: false, Logic.GenerateComboId(), killNeighbours: false, killJelly: true);

    /// <summary>A special takes the piece and puts another in its place.</summary>
    public void MakeWay()
    {
        Count();
        KillSilent(stopRoutines: true, effect: false);
    }

    void LeaveBoard(bool stopRoutines, bool effect)
    {
        ClearSelection();
        willBeKilled = true;
        if (killed || IsDestroyed)
        {
            Log.Warning(killed ? "Already killed?" : "Already killed", this);
            return;
        }
        StopAnimating();
        ClearCell();
        Logic.OnPieceChanged();
        needToKill = false;
        if (stopRoutines)
        {
            StopAllRoutines();
            TellArrival();
        }
        killed = true;
        StartRoutine(Delete(effect));
    }

    IEnumerator Delete(bool effect)
    {
        if (effect) KillEffect();
        else Owner.LocalScale = Vector3.Zero;
        yield return Wait.For(ObjectStays);
        while (IsHolding) yield return null;                           // it still sweeps, or keeps others from falling
        ValueTween.StopAll(Owner);
        Destroy(Owner);
    }

    void ShowDeath()
    {
        StopAnimating();
        if (killEffectPlayed) return;
        killEffectPlayed = true;
        squash.Stop();
        if (internalAnimator == null) internalAnimator = InChildren<Animator>();
        if (internalAnimator == null || killWithoutDestroyAnimation || useTweenScaleOnDestroy)
            ValueTween.ScaleTo(Owner, Vector3.Zero, ShrinkTime);
        else internalAnimator.SetBool("Destroy", true);
        CallLater(RemoveSpriteRenderer, ShrinkTime);
        if (CandyEffect.Show(GamePrefabs.instance?.starParticles, Owner.Position) is { } particles)
        {
            particles.LocalScale *= 1 + ChainGrowth * Math.Clamp(Logic.ComboCount - 1, 0, GameLogic.MaxCombo);
            // Gold and the village's resources burst in white.
            particles.Get<CandyParticlesByColor>()?.SetColorKind(GetColor() is <= ColorKind.Yellow2 and var color ? color : ColorKind.None);
        }
        UnlockIn(delayBeforeDestory);
        // After the end nothing waits for sweeps any more.
        if (!Logic.gameFinished) UnlockFallIn(delayFallAfterKill);
    }

    public void ClearSelection()
    {
        if (selection == null) return;
        Destroy(selection);
        selection = null;
        if (Logic.selectedCandy == this) Logic.selectedCandy = null;
    }

    /// <summary>Hides what the death has left of the picture.</summary>
    public void RemoveSpriteRenderer()
    {
        if (InChildren<SpriteRenderer>() is { } picture && picture.Owner != Owner) picture.Owner.Active = false;
    }

    /// <summary>The piece goes off, once in its life.</summary>
    public void BurnCoroutine(bool scores, bool lineBurn, int comboId)
    {
        if (activatedThis || activationDisabled || killed) return;
        activatedThis = true;
        StartRoutine(BurnPrivate(scores, lineBurn, comboId));
    }

    /// <summary>Looks whether the piece is collected or matches; later, when the board is locked.</summary>
    public void CheckBurn(bool forced)
    {
        if (killed) return;
        if (!forced && (IsLocked() || !Logic.IsUnlocked())) ScheduleCheckBurn();
        else if (!CheckHarvest()) CheckBurnPrivate(forced);
    }

    /// <summary>The killer's hit: the piece is gone, also one that nothing else removes or that has many layers.</summary>
    public virtual void Knock(int comboId) => BurnCoroutine(scores: true, lineBurn: false, comboId);

    /// <summary>No loss is declared while a piece still has to look.</summary>
    public void ScheduleCheckBurn()
    {
        checkBurnScheduled = true;
        Logic.ResetLoseTimer();
    }

    public void Harvest()
    {
        Kill(killNeighbours: false, comboId: null, killJelly: true);
        Logic.AddScoreNoMult(GetScore(), Owner, GetColor(), useInStreak: true);
    }
}
