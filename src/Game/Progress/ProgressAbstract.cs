namespace Mirelglow;

/// <summary>All that the game remembers about one player.</summary>
public abstract class ProgressAbstract
{
    public Dictionary<SpellKind, int> Boosters = [];
}
