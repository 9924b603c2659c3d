using System.Collections;

namespace Mirelglow;

/// <summary>Whatever can stand in a run of one colour.</summary>
public abstract partial class BaseColorCandy : CandyObject
{
    public abstract bool CanBurnLine(bool checkReady);

    /// <summary>Of the longest run through the piece, itself included.</summary>
    public abstract int GetBurnLineLength(bool checkReady);
    public abstract List<CandyObject> GetBurnAffectedPieces();

    /// <summary>Whether it counts as this colour in a run.</summary>
    public abstract bool FitColor(ColorKind checkColor);

    public override bool CanPassWater() => true;

    public override IEnumerator BurnPrivate(bool scores, bool lineBurn, int comboId)
    {
        Burn(scores, comboId);
        yield break;
    }

    protected void Burn(bool scores, int comboId)
    {
        if (scores) Logic.AddScoreNoMult(ScoresSetup.normalCandyKill, Owner, GetColor(), useInStreak: true);
        Kill(killNeighbours: true, comboId, killJelly: true);
    }
}
