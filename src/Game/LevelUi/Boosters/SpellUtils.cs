namespace Mirelglow;

/// <summary>Draws boosters for gifts.</summary>
public static class SpellUtils
{
    /// <summary>One that the player's furthest level has opened.</summary>
    public static SpellKind GetRandomAvailableSpell()
    {
        var spells = The.spellSetup.GetSpellsAvailableAfterLevel(ProgressLogic.HighestUnlockedLevel);
        return spells.Count > 0 ? spells[Rng.Rules.Range(0, spells.Count)] : SpellKind.Joker;
    }
}
