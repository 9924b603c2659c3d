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
}
