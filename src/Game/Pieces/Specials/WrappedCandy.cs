using System.Collections;

namespace Mirelglow;

/// <summary>Explodes on the squares around it, twice when a run or a sweep set it off.</summary>
public class WrappedCandy : BombAbstractCandy
{
    /// <summary>Armed: it waits for the board to rest.</summary>
    [NotStored] public bool bombActivated;
    /// <summary>An explosion is running.</summary>
    [NotStored] public bool bombStarted;
    [NotStored] public int bombRadius;
    /// <summary>The next explosion waits half a second first.</summary>
    [NotStored] public bool bombWait;
    [NotStored] public bool pendingDestroy;
    /// <summary>Goes out with the last explosion.</summary>
    public SceneObject? childToKill;
    /// <summary>Rings beyond the radius that only shake.</summary>
    public int explodeEffectRadius;

    public void ManualStart(Cell cell, ColorKind color, bool silent) => throw new NotImplementedException();
    public override ItemKind GetKind() => ItemKind.Wrapped;
    public override int GetEstimatedScore() => 50;
    public bool PendingDestroy => pendingDestroy;

    public virtual void ActivateBomb(int radius, bool wait, int comboId) => throw new NotImplementedException();
    public virtual void BigBurn(int comboId) => throw new NotImplementedException();
    public virtual void CheckBomb() => throw new NotImplementedException();
    public virtual IEnumerator Bomb(int radius, bool kill, int comboId) => throw new NotImplementedException();
}
