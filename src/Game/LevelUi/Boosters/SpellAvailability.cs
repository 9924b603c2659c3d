namespace Mirelglow;

/// <summary>From which level a spell can be used.</summary>
public sealed class SpellAvailability : IRecord
{
    [Json] public SpellKind spell;
    [Json] public int level;
}
