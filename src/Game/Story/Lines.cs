namespace Mirelglow;

/// <summary>
/// How the story writes down who says what:
/// <code>Say(then: FocusLevel, Mirel("SayMap3_7_Mirel", Happy), Rodivav("SayMap3_5_Rodivav"));</code>
/// </summary>
public static class Lines
{
    public static void Say(params CharacterQuoteRecord[] lines) => DialoguePopup.Say(null, lines);

    /// <param name="then">Runs when the last line was read, or the rest skipped.</param>
    public static void Say(Action then, params CharacterQuoteRecord[] lines) => DialoguePopup.Say(then, lines);

    public static CharacterQuoteRecord Mirel(string key, Face face = Face.None) => new(CharacterKind.Mirel, key, face);
    public static CharacterQuoteRecord Rodivav(string key, Face face = Face.None) => new(CharacterKind.Rodivav, key, face);
    public static CharacterQuoteRecord Mom(string key) => Guest(CharacterKind.Mom, key);
    public static CharacterQuoteRecord Sindrev(string key) => Guest(CharacterKind.Sindrev, key);
    public static CharacterQuoteRecord Ovela(string key) => Guest(CharacterKind.Ovela, key);
    public static CharacterQuoteRecord Torvek(string key) => Guest(CharacterKind.Torvek, key);
    public static CharacterQuoteRecord Pipwick(string key) => Guest(CharacterKind.Pipwick, key);
    public static CharacterQuoteRecord Nimmi(string key) => Guest(CharacterKind.Nimmi, key);
    public static CharacterQuoteRecord Creature(string key) => Guest(CharacterKind.Creature, key);
    public static CharacterQuoteRecord Guest(CharacterKind speaker, string key) => new(speaker, key, Face.None);

    /// <summary>Rodivav counts the player's air. The finished text stands in place of its key.</summary>
    public static CharacterQuoteRecord RodivavCounts(string key) =>
        Rodivav(Localization.Format(key, CitybuilderInterface.GetCollectibleCount(CollectibleKind.AirElement)));
}
