namespace Mirelglow;

/// <summary>Creme with more layers below.</summary>
public sealed class Creme2Candy : AbstractCremeCandy
{
    /// <summary>What a hit leaves.</summary>
    [NotStored] public ItemKind transformToKind;

    public void ManualStart(Cell cell, ItemKind kind1, ItemKind transformToKind1)
    {
        transformToKind = transformToKind1;
        ManualStart(cell, kind1);
    }

    public override void OnKill(int? comboId)
    {
        base.OnKill(comboId);
        var cell = Cell;
        if (cell == null) Log.Error("Cell = null", this);
        Kill(killNeighbours: false, comboId: null, killJelly: true);
        cell?.FillCandy(null, null, transformToKind, null, silent: true, initialConfig: null);
        Logic.AddScoreNoMult(ScoresSetup.cremeStateKill, Owner, ColorKind.None, useInStreak: true);
        CandyEffect.Show(GamePrefabs.instance?.cremeParticles, Owner.Position);
    }
}
