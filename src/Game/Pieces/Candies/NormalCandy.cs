using System.Collections;

namespace Mirelglow;

/// <summary>The plain candy that fills the board.</summary>
public class NormalCandy : ColorCandy
{
    /// <summary>The level's square that it was placed from; none for what came during play.</summary>
    [NotStored] public CellConfig? initialConfig;
    /// <summary>1 or 2.</summary>
    [NotStored] public int doubleScore = 1;

    public void ManualStart(Cell cell, ColorKind color, CellConfig? initialConfig2)
    {
        initialConfig = initialConfig2;
        ManualStart(cell, color);
    }

    public override ItemKind GetKind() => ItemKind.Normal;
    public override int GetScore() => doubleScore * ScoresSetup.normalCandyKill;
    public override int GetEstimatedScore() => 10;
    public override void SetDoubleScore(bool active) => doubleScore = active ? 2 : 1;

    /// <summary>A colour that the level asks for stays.</summary>
    public override bool ReplaceOnShuffle() => initialConfig == null || initialConfig.startColor == ColorKind.None;

    public override IEnumerator BurnPrivate(bool scores, bool lineBurn, int comboId)
    {
        Burn(scores, comboId);
        if (doubleScore > 1) Logic.AddScore(ScoresSetup.normalCandyKill, Owner, GetColor());
        yield break;
    }
}
