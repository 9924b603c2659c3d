namespace Mirelglow;

/// <summary>Pays a coin when it leaves the board.</summary>
public sealed class GoldCandy : ColorCandy
{
    [NotStored] public ItemKind itemKind;

    public void ManualStart(Cell cell, ItemKind kind)
    {
        ManualStart(cell);
        itemKind = kind;
    }

    public override ItemKind GetKind() => itemKind;
    public override ColorKind GetColor() => ColorKind.Special + (int)itemKind;
}
