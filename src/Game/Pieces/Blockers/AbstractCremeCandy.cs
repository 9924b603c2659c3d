using System.Collections;

namespace Mirelglow;

/// <summary>Creme loses a layer when something beside it dies.</summary>
public abstract class AbstractCremeCandy : Obstacle
{
    [NotStored] public ItemKind kind;
    /// <summary>What has hit it already; nothing hits twice.</summary>
    [NotStored] public List<int> combos = [];

    public virtual void ManualStart(Cell cell, ItemKind kind1)
    {
        kind = kind1;
        Logic.TotalNoOfCreme++;
        ManualStart(cell);
    }

    public override ItemKind GetKind() => kind;

    /// <summary>A jelly below stays.</summary>
    public override bool AllowCellOnCandyKilled() => false;
    public override bool CanBeKilledByMega() => false;

    public override void OnNeighbourKilled(int comboId)
    {
        if (killed || Cell!.IsCandyProtected || combos.Contains(comboId)) return;
        combos.Add(comboId);
        StartRoutine(TakeHit());
    }

    public override IEnumerator BurnPrivate(bool scores, bool lineBurn, int comboId) => TakeHit();

    // While a tornado carries it, it has no square to leave its next layer or its water in.
    IEnumerator TakeHit()
    {
        while (IsLocked()) yield return null;
        OnKill(null);
    }

    /// <summary>One hit.</summary>
    public virtual void OnKill(int? comboId) => SoundUtils.PlaySound(SoundFxManager.instance?.GetCremeDestroySound(The.levelCampaign));

    public override void KillSilent(bool stopRoutines, bool effect)
    {
        if (!killed) Logic.TotalNoOfCreme--;
        base.KillSilent(stopRoutines, effect);
    }
}
