namespace Mirelglow;

/// <summary>Stands fast and gives a booster when something destroys it.</summary>
public sealed class ColorlessBonusCandy : BonusCandy
{
    [NotStored] public SpellKind boosterType;

    public void ManualStart(Cell cell, CellConfig? initialConfig, ItemKind type, SpellKind boosterType, int value)
    {
        this.boosterType = boosterType;
        ManualStart(cell, ColorKind.None, initialConfig, type, value);
    }

    public override bool CanCombo(CandyObject b, bool checkReady) => false;
    public override bool CanMoveUser() => false;
    public override void CheckBurnPrivate(bool forced) { }

    protected override void GiveBonus()
    {
        if (type == ItemKind.BonusBooster) GlobalLogic.AddBoosterCount(boosterType, value, saveProgress: true);
    }
}
