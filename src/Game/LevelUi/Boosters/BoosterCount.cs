namespace Mirelglow;

/// <summary>Boosters given for a level.</summary>
public sealed class BoosterCount : IRecord
{
    [Json] public SpellKind spellKind;
    [Json] public int count;
}
