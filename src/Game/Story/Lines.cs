namespace Mirelglow;

/// <summary>
/// How the story writes down who says what:
/// <code>Say(then: FocusLevel, Mirel("SayMap3_7_Mirel", Happy), Rodivav("SayMap3_5_Rodivav"));</code>
/// A line without a face gets one by chance, perhaps a laughing one; where that would be out of place, it names its own.
/// Lines that the player has read are left out. Without any other the story goes on at once.
/// </summary>
public static class Lines
{
    public static void Say(params CharacterQuoteRecord[] lines) => Say(static () => { }, lines);

    /// <param name="then">Runs when the last line was read, or the rest skipped.</param>
    public static void Say(Action then, params CharacterQuoteRecord[] lines) =>
        DialoguePopup.Say(then, [.. lines.Where(static line => !Told.Has(line.quoteId))]);

    public static CharacterQuoteRecord Mirel([TextKey] string key, Face face = Face.None) => new(CharacterKind.Mirel, key, face);
    public static CharacterQuoteRecord Rodivav([TextKey] string key, Face face = Face.None) => new(CharacterKind.Rodivav, key, face);
    public static CharacterQuoteRecord Mom([TextKey] string key, Face face = Face.None) => Guest(CharacterKind.Mom, key, face);
    public static CharacterQuoteRecord Sindrev([TextKey] string key, Face face = Face.None) => Guest(CharacterKind.Sindrev, key, face);
    public static CharacterQuoteRecord Ovela([TextKey] string key, Face face = Face.None) => Guest(CharacterKind.Ovela, key, face);
    public static CharacterQuoteRecord Torvek([TextKey] string key, Face face = Face.None) => Guest(CharacterKind.Torvek, key, face);
    public static CharacterQuoteRecord Pipwick([TextKey] string key, Face face = Face.None) => Guest(CharacterKind.Pipwick, key, face);
    public static CharacterQuoteRecord Nimmi([TextKey] string key, Face face = Face.None) => Guest(CharacterKind.Nimmi, key, face);
    public static CharacterQuoteRecord Creature([TextKey] string key, Face face = Face.None) => Guest(CharacterKind.Creature, key, face);
    public static CharacterQuoteRecord Guest(CharacterKind speaker, [TextKey] string key, Face face = Face.None) => new(speaker, key, face);

    /// <summary>Rodivav counts the player's air. The finished text stands in place of its key.</summary>
    public static CharacterQuoteRecord RodivavCounts([TextKey] string key) =>
        Rodivav(Localization.Format(key, CitybuilderInterface.GetCollectibleCount(CollectibleKind.AirElement)));
}
