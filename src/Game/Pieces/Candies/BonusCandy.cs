using System.Collections;

namespace Mirelglow;

/// <summary>A candy that gives moves or time.</summary>
public class BonusCandy : NormalCandy
{
    [NotStored] public ItemKind type;
    /// <summary>Moves or seconds.</summary>
    [NotStored] public int value;

    public void ManualStart(Cell cell, ColorKind color, CellConfig? initialConfig, ItemKind type, int value)
    {
        (this.type, this.value) = (type, value);
        ManualStart(cell, color, initialConfig);
    }

    public override ItemKind GetKind() => type;
    public override int GetEstimatedScore() => 100;
    public override int GetScore() => ScoresSetup.bonusCandyKill;

    public override IEnumerator BurnPrivate(bool scores, bool lineBurn, int comboId)
    {
        Kill(killNeighbours: true, comboId, killJelly: true);
        yield break;
    }

    public override void Kill(bool killNeighbours, int? comboId, bool killJelly)
    {
        bool isFirst = !WillBeKilled();
        base.Kill(killNeighbours, comboId, killJelly);
        if (!isFirst) return;
        Logic.AddScoreNoMult(ScoresSetup.bonusCandyKill, Owner, GetColor(), useInStreak: true);
        GiveBonus();
    }

    /// <summary>Once, however often something hits the dying candy.</summary>
    protected virtual void GiveBonus()
    {
        if (type == ItemKind.BonusTurn) Logic.AddMoves(value);
        else if (type == ItemKind.BonusTime) Logic.AddTime(value);
    }
}
