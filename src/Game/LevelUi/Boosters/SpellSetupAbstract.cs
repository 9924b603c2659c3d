namespace Mirelglow;

/// <summary>From which level a booster can be used; for one that the configuration does not name, from the first.</summary>
public sealed class SpellSetting
{
    public const int BoosterAvailableDefaultMinLevelIndex = 1;

    public SpellKind spellKind;
    /// <summary>Counted over all campaigns.</summary>
    public int availableFromLevelIndex = BoosterAvailableDefaultMinLevelIndex;
}

/// <summary>Which boosters a game has, and when each becomes usable.</summary>
public abstract class SpellSetupAbstract
{
    // In the order of the configuration.
    protected OrderedDictionary<SpellKind, SpellSetting>? spellSettings;

    public virtual int GetStartLevel(SpellKind spell) =>
        GetSpellSetting(spell)?.availableFromLevelIndex ?? SpellSetting.BoosterAvailableDefaultMinLevelIndex;

    public virtual bool IsSpellUnlocked(SpellKind spellKind) => true;

    /// <summary>What a new save starts with.</summary>
    public virtual Dictionary<SpellKind, int> GetInitialBoosters() => [];

    public void InitAvailableSpellsFromConfig()
    {
        if (The.config.avaibleSpells is not { } spells)
        {
            Log.Error("No avaible spells(boosters) found! Did you forgot to select the game in build menu ?");
            return;
        }
        spellSettings = [];
        foreach (var spell in spells) GetOrCreateSpellSetting(spell.spell).availableFromLevelIndex = spell.level;
    }

    public SpellSetting? GetSpellSetting(SpellKind spell) => spellSettings?.GetValueOrDefault(spell);

    public SpellSetting GetOrCreateSpellSetting(SpellKind spell)
    {
        if (GetSpellSetting(spell) is { } known) return known;
        return (spellSettings ??= [])[spell] = new SpellSetting { spellKind = spell };
    }

    public void SetSpellSetting(SpellSetting? spellSetting)
    {
        if (spellSetting == null) Logger.e("SpellSetting is null");
        else if (spellSetting.spellKind == SpellKind.None) Logger.e("SpellSetting.spellKind is None");
        else (spellSettings ??= [])[spellSetting.spellKind] = spellSetting;
    }

    public List<SpellKind> GetBoostersInGame() => [.. The.config.spellsInGame ?? []];

    /// <summary>One that the player has unlocked, or <see cref="SpellKind.None"/>.</summary>
    public virtual SpellKind PickRandomBooster()
    {
        var boosters = GetBoostersInGame();
        Utils.Shuffle(boosters);
        return boosters.Find(The.spellSetup.IsSpellUnlocked);
    }

    public List<SpellKind> GetSpellsAvailableAfterLevel(int level) =>
        spellSettings == null
            ? []
            : [.. spellSettings.Values.Where(setting => setting.availableFromLevelIndex <= level).Select(setting => setting.spellKind)];
}
