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

    public override void OnKill(int? comboId) => Leave(transformToKind);

    /// <summary>All layers at once.</summary>
    public override void Knock(int comboId) => Leave(ItemKind.None);

    void Leave(ItemKind below)
    {
        base.OnKill(null);
        var cell = Cell;
        if (cell == null) Log.Error("Cell = null", this);
        Kill(killNeighbours: false, comboId: null, killJelly: true);
        // Before the score: with it the goals count what is left.
        cell?.FillCandy(null, null, below, null, silent: true, initialConfig: null);
        Logic.AddScoreNoMult(ScoresSetup.cremeStateKill, Owner, ColorKind.None, useInStreak: true);
        CandyEffect.Show(GamePrefabs.instance?.cremeParticles, Owner.Position);
    }
}
