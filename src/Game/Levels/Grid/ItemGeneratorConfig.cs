namespace Mirelglow;

/// <summary>Pieces that come among the ordinary ones: one after every <see cref="Interval"/>, <see cref="Count"/> in all.</summary>
public sealed class ItemGeneratorConfig : IRecord
{
    [Json] public ItemKind ItemKind;
    [Json] public ColorKind ColorKind;
    [Json] public int Interval, Count;
    /// <summary>While playing.</summary>
    public int Generated;
}
