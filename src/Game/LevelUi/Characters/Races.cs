namespace Mirelglow;

/// <summary>How races are called, and which character stands for each.</summary>
public static class Races
{
    public static string RaceKey(Race race) => race == Race.None ? "Random" : EnumText.Name(race);
    public static string RaceString(Race race) => Localization.Get(RaceKey(race));

    public static MonsterKind RaceMonster(Race race)
    {
        if (race == Race.None) return MonsterKind.None;
        if (EnumHelper.RaceMonsterKinds.TryGetValue(race, out var kind)) return kind;
        Log.Warning("Not found kind for race:" + EnumText.Name(race));
        return MonsterKind.None;
    }

    /// <summary>None, then those that the game allows: a stored choice is a place in this list.</summary>
    public static List<Race> Choices() => [Race.None, .. The.setup.AllowedRaces];

    public static Race GetRaceFromPrefs(string key)
    {
        int place = new PrefsInt(key, 0);
        var races = Choices();
        if ((uint)place < (uint)races.Count) return races[place];
        Log.Info("Current race not found:" + place);
        return Race.None;
    }
}
