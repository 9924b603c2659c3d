using System.Collections;

namespace Mirelglow;

/// <summary>Whatever can stand in a run of one colour.</summary>
public abstract partial class BaseColorCandy : CandyObject
{
    /// <summary>Seconds that four or more candies take to melt together.</summary>
    public const float MergeTime = 0.4f;

    public abstract bool CanBurnLine(bool checkReady);
    public abstract int GetBurnLineLength(bool checkReady);
    public abstract List<CandyObject> GetBurnAffectedPieces();
    public abstract bool FitColor(ColorKind checkColor);

    public override bool CanCombo(CandyObject b, bool checkReady) => throw new NotImplementedException();
    public override int GetSwapEstimation(CandyObject b) => throw new NotImplementedException();
    public override IEnumerator BurnPrivate(bool scores, bool lineBurn, int comboId) => throw new NotImplementedException();
    public override bool CanPassWater() => true;
}
