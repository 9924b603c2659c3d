using System.Collections;

namespace Mirelglow;

/// <summary>Explodes on the squares around it, twice when a run or a sweep set it off.</summary>
public class WrappedCandy : BombAbstractCandy
{
    const float BombWait = 0.5f;
    const float RingTime = 0.1f;

    /// <summary>Goes out with the last explosion.</summary>
    public SceneObject? childToKill;
    /// <summary>Rings beyond the radius that only shake.</summary>
    public int explodeEffectRadius;

    /// <summary>Armed: it waits for the board to rest.</summary>
    [NotStored] public bool bombActivated;
    /// <summary>The last explosion is running.</summary>
    [NotStored] public bool bombStarted;
    [NotStored] public int bombRadius;
    /// <summary>The next explosion waits half a second first.</summary>
    [NotStored] public bool bombWait;
    [NotStored] public bool pendingDestroy;
    Hold armed;

    public void ManualStart(Cell cell, ColorKind color, bool silent)
    {
        ManualStart(cell, color);
        if (!silent) ShowBirth(GamePrefabs.instance?.specialCreation, SoundFxManager.instance?.spawnWrapped);
    }

    public override ItemKind GetKind() => ItemKind.Wrapped;
    public override int GetEstimatedScore() => 50;
    public override int GetScore() => ScoresSetup.wrappedCandyKill;
    public override bool CanExplodeInternal() => !bombActivated && !bombStarted && !killed;
    /// <summary>Set off, and not gone yet: what lies around it waits for the last explosion.</summary>
    public bool PendingDestroy => pendingDestroy;

    public override bool CanCombo(CandyObject b, bool checkReady) => b is WrappedCandy or LineCandy || base.CanCombo(b, checkReady);

    public override bool ActivateOnSwapPrivate(CandyObject b)
    {
        int comboId = Logic.GenerateComboId();
        if (b is WrappedCandy wrapped)
        {
            // The first blast must not set the partner off.
            wrapped.activationDisabled = true;
            BigBurn(comboId);
            wrapped.BigBurn(comboId);
        }
        else if (b is LineCandy line) line.StartBurnWrapped(this, Cell!, comboId);
        else return false;
        return true;
    }

    public override IEnumerator BurnPrivate(bool scores, bool lineBurn, int comboId)
    {
        pendingDestroy = true;
        if (lineBurn)
        {
            StartRoutine(Bomb(1, kill: false, comboId));
            ActivateBomb(1, wait: true, comboId);
        }
        else Kill(killNeighbours: true, comboId, killJelly: true);
        yield break;
    }

    /// <summary>Only its own explosion ends it; any other death arms it.</summary>
    public override void Kill(bool killNeighbours, int? comboId, bool killJelly)
    {
        if (!bombActivated && !bombStarted && !killed && !needToKill) ActivateBomb(1, wait: false, comboId ?? Logic.GenerateComboId());
    }

    public virtual void ActivateBomb(int radius, bool wait, int comboId)
    {
        OnCandyKilled(comboId, killNeighbours: true, prekill: false, killJelly: true);
        Arm(radius);
        bombWait = wait;
    }

    protected void Arm(int radius)
    {
        armed.Dispose();
        armed = BlockInput();
        (bombRadius, bombActivated) = (radius, true);
    }

    /// <summary>Becomes a bomb that reaches two squares far.</summary>
    public virtual void BigBurn(int comboId)
    {
        var cell = Cell!;
        MakeWay();
        cell.AddWrappedBigBomb()?.BigBurn(comboId);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (killed || needToKill || bombActivated || bombStarted) SetLevel2();
        else SetLevel1();
        if (killed || !bombActivated || !Logic.IsReady()) return;
        // All together: the first to explode would keep the others waiting.
        foreach (var cell in Logic.visibleCells)
            if (cell.candy is WrappedCandy wrapped) wrapped.CheckBomb();
        // It may have fallen out of view, and would hold the board for ever.
        CheckBomb();
    }

    /// <summary>The last explosion of an armed candy; the board has come to rest.</summary>
    public virtual void CheckBomb()
    {
        if (!bombActivated || bombStarted || killed) return;
        armed.Dispose();
        (bombActivated, bombStarted) = (false, true);
        StartRoutine(Bomb(bombRadius, kill: true, Logic.GenerateComboId()));
    }

    /// <param name="kill">The last one: the piece goes with it.</param>
    public virtual IEnumerator Bomb(int radius, bool kill, int comboId)
    {
        BringToFrontRenderer();
        using var held = LockThis();
        if (bombWait) yield return SwellRoutine(BombWait);
        SoundUtils.PlaySound(GetWrappedExplodeSound());
        CandyEffect.Show(kill ? GetWrapped2Explosion() : GetWrapped1Explosion(), Owner.Position, LockThis().Dispose);
        Logic.AddScoreNoMult(ScoresSetup.wrappedCandyKill, Owner, GetColor(), useInStreak: true);
        using var falls = LockFall();
        for (int ring = 1; ring <= radius + explodeEffectRadius; ring++)
        {
            foreach (var cell in GetRadiusCells(ring)) Blast(cell, destroys: ring <= radius, comboId);
            yield return Wait.For(RingTime);
        }
        falls.Dispose();
        if (kill)
        {
            CandyKill(forced: false, stopRoutines: true, effect: true, comboId, killNeighbours: true, killJelly: true);
            if (childToKill != null) childToKill.Active = false;
        }
        bombStarted = false;
    }

    void Blast(Cell cell, bool destroys, int comboId)
    {
        if (cell.candy is { } victim && cell.CanBurnCandy())
        {
            if (!cell.HasMovingJelly && victim.Get<CandyPhysics>() is { } physics) physics.ApplayForce(this, comboId, destroys);
            else if (destroys && victim is not WrappedBigBomb) victim.BurnCoroutine(scores: false, lineBurn: true, comboId);
        }
        else if (destroys) cell.ClearContent(comboId);
    }

    /// <summary>The squares at exactly this distance, straight or aslant.</summary>
    public List<Cell> GetRadiusCells(int radius)
    {
        var cells = new List<Cell>();
        for (int dx = -radius; dx <= radius; dx++)
            for (int dy = -radius; dy <= radius; dy++)
                if (Math.Max(Math.Abs(dx), Math.Abs(dy)) == radius && Logic.GetCell(Cell!.column + dx, Cell.row + dy) is { } cell)
                    cells.Add(cell);
        return cells;
    }

    public virtual SceneObject? GetWrapped2Explosion() => GamePrefabs.instance?.wrapped2Explosion;
    public virtual SceneObject? GetWrapped1Explosion() => GamePrefabs.instance?.wrapped1Explosion;
    public virtual AudioClip? GetWrappedExplodeSound() => SoundFxManager.instance?.triggerWrapped;
}
