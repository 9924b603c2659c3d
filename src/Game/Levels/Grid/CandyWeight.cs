namespace Mirelglow;

/// <summary>How likely a changeling turns into this.</summary>
public sealed class CandyWeight : IRecord
{
    [Json] public ItemKind candy;
    [Json] public ColorKind color;
    [Json] public int weight;
}
