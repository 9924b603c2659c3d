namespace Mirelglow;

/// <summary>Only in the way.</summary>
public sealed class NegativeCandy : ColorCandy
{
    [NotStored] public ItemKind itemKind = ItemKind.Negative;

    public void ManualStart(Cell cell, ItemKind kind)
    {
        itemKind = kind;
        ManualStart(cell);
    }

    public override ItemKind GetKind() => itemKind;
    public override ColorKind GetColor() => ColorKind.Special + (int)itemKind;
}
