/*
 * Makes the steps that talk to the player: dialogues, quest status popups and highlights. Dialogue
 * is the base of the spoken ones, and both forms of CharacterSays end in it with a single replica.
 * An actionAfter is stored in the step and runs once the player is through with the popup.
 */
namespace Mirelglow;

// Speaking and pointing.
public abstract partial class CitybuilderVocabulary
{
    /// <param name="quoteId">The key of the line.</param>
    /// <param name="faceId">None for any friendly one.</param>
    public static CharacterQuoteRecord Replica(CharacterKind charId, [TextKey] string quoteId, Face faceId = Face.None) =>
        new(charId, quoteId, faceId);

    /// <summary>
    /// Returns the concrete type, so that a script can chain OnFinish to it.
    /// </summary>
    public static GameEventHandlerPopupDialogue Dialogue(params CharacterQuoteRecord[] records) => new(records);

    public static GameEventHandler CharacterSays(CharacterKind charId, [TextKey] string quoteId, Face faceId,
        GameEventHandler? actionAfter = null) =>
        Dialogue(Replica(charId, quoteId, faceId)).OnFinish(actionAfter);

    public static GameEventHandler CharacterSays(CharacterKind charId, [TextKey] string quoteId, GameEventHandler actionAfter) =>
        CharacterSays(charId, quoteId, Face.None, actionAfter);

    public static GameEventHandler QuestStatusShow(CharacterKind charId, EQuestType questType, GameEventHandler? actionAfter = null) =>
        new GameEventHandlerQuestShowStatus(questType, charId, actionAfter);

    public static GameEventHandler QuestStatusShow(BuildingKind buildingKind, EQuestType questType, GameEventHandler? actionAfter = null) =>
        new GameEventHandlerQuestShowStatus(questType, buildingKind, actionAfter);

    /// <summary>
    /// Without the slot or a highlighter this step allows map taps again, while
    /// HighlightCharacterSlot then does nothing.
    /// </summary>
    public static GameEventHandler HighlightBuildingSlot(int slotId) => new GameEventHandlerHighlightBuildingSlot(slotId);
    public static GameEventHandler HighlightCharacterSlot(int slotId) => new GameEventHandlerHighlightCharacterSlot(slotId);
    public static GameEventHandler HighlightRemove() => new GameEventHandlerHighlightRemove();
}
