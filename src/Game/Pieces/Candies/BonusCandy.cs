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
}
