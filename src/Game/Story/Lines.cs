namespace Mirelglow;

/// <summary>
/// How the story writes down who says what:
/// <code>Say(then: FocusLevel, Mirel("SayMap3_7_Mirel", Happy), Rodivav("SayMap3_5_Rodivav"));</code>
/// A line without a face gets one by chance, perhaps a laughing one; where that would be out of place, it names its own.
/// Lines that the player has read are left out. Without any other the story goes on at once. What the player has not read when the game
/// ends is said at the next visit, see <see cref="UntoldStory"/>.
/// </summary>
public static class Lines
{
    public static void Say(params StoryPiece[] pieces) => Say(static () => { }, pieces);

    /// <param name="then">Runs when the last line was read, or the rest skipped. Not for a player who closes the game before that.</param>
    public static void Say(Action then, params StoryPiece[] pieces)
    {
        UntoldStory.Begin(pieces);
        Tell(then, [.. pieces.Where(static piece => piece.Id is not { } id || !Told.Has(id))]);
    }

    static void Tell(Action then, StoryPiece[] pieces)
    {
        CharacterQuoteRecord[] lines = [.. pieces.TakeWhile(static piece => piece is CharacterQuoteRecord).Cast<CharacterQuoteRecord>()];
        if (lines.Length > 0) DialoguePopup.Say(() => Tell(then, pieces[lines.Length..]), lines);
        else if (pieces is not [var show, .. var rest]) then();
        else if (show is StoryClip clip) VideoPopup.ShowOnce(clip.quest, () => Tell(then, rest));
        else if (show is StoryChange change) AnimatedPopup.ShowPopup(change.quest, change.isBack, () => Tell(then, rest));
    }

    public static StoryPiece Clip(EQuestType quest) => new StoryClip(quest);
    public static StoryPiece Change(EQuestType quest) => new StoryChange(quest, isBack: false);
    public static StoryPiece ChangeBack(EQuestType quest) => new StoryChange(quest, isBack: true);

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
