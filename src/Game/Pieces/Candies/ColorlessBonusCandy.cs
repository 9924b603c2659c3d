namespace Mirelglow;

/// <summary>Stands fast and gives a booster when something destroys it.</summary>
public sealed class ColorlessBonusCandy : BonusCandy
{
    [NotStored] public new ItemKind type;
    [NotStored] public SpellKind boosterType;
    [NotStored] public new int value;

    public void ManualStart(Cell cell, CellConfig? initialConfig, ItemKind type, SpellKind boosterType, int value)
    {
        (this.type, this.boosterType, this.value) = (type, boosterType, value);
        ManualStart(cell, ColorKind.None, initialConfig);
    }

    public override ItemKind GetKind() => type;
    public override bool CanCombo(CandyObject b, bool checkReady) => false;
    public override bool CanMoveUser() => false;
    public override void CheckBurnPrivate(bool forced) { }
}
