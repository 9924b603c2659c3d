namespace Mirelglow;

/// <summary>How many pieces of a kind a goal wants. Below 0: all that the level starts with.</summary>
public sealed class ItemCount : IRecord
{
    [Json] public ItemKind ItemKind;
    /// <summary>None: any colour.</summary>
    [Json] public ColorKind Color;
    [Json] public int Count = 1;

    public void Decrease() => Count--;
    public bool Empty() => Count < 1;
    public override string ToString() => $"ItemKind: {EnumText.Name(ItemKind)}, Color: {EnumText.Name(Color)}, Count: {Count}";
}
