namespace Mirelglow;

/// <summary>Pays a coin when it leaves the board, unless that is only being laid.</summary>
public sealed class GoldCandy : ColorCandy
{
    [NotStored] public ItemKind itemKind;

    public void ManualStart(Cell cell, ItemKind kind)
    {
        itemKind = kind;
        ManualStart(cell);
    }

    public override ItemKind GetKind() => itemKind;
    public override ColorKind GetColor() => ColorKind.Special + (int)itemKind;

    public override void KillSilent(bool stopRoutines, bool effect)
    {
        if (!killed && Logic.gameStarted) RewardHelper.Process(RewardType.GOLD, TransactionType.BonusIncome, 1, SpellKind.None, ArtifactKind.None, 0, null);
        base.KillSilent(stopRoutines, effect);
    }
}
