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

    /// <summary>One that the story's quests may give.</summary>
    public static SpellKind GetRandomSpell()
    {
        if (QuestSetup.GetInstance().GetBoosters() is { Length: > 0 } spells) return spells[Rng.Rules.Range(0, spells.Length)];
        Logger.e(LogPrefixKind.CityBuilder, "BuildingSetup.boosters were not set");
        return SpellKind.Joker;
    }
}
