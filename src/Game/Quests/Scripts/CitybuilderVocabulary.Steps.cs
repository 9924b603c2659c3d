/*
 * Makes the steps that change the game: gifts, levels, characters, map taps and buildings. Each
 * method only stores its arguments in a new GameEventHandler; the work waits until Handle is
 * called on it. Slots, managers and maps are therefore looked up at that moment, not while the
 * script is being set up.
 */
namespace Mirelglow;

public abstract partial class CitybuilderVocabulary
{
    /// <param name="resource">None for a random one.</param>
    public static GameEventHandler AddBooster(SpellKind resource, int amount) => new GameEventHandlerGiveSpell(resource, amount);

    /// <param name="resource">None for a random one.</param>
    public static GameEventHandler AddCollectible(CollectibleKind resource, int amount) =>
        new GameEventHandlerGiveCollectible(resource, amount);

    /// <summary>Rubies: the story's gold.</summary>
    public static GameEventHandler AddGold(int amount) => new GameEventHandlerGiveGold(amount);

    /// <param name="level">Its number within the campaign.</param>
    public static GameEventHandler RunLevel(Campaign campaign, int level) => new GameEventHandlerRunLevel(campaign, level);

    /// <summary>The furthest one that is open.</summary>
    public static GameEventHandler RunLevel() => new GameEventHandlerRunLevel();
    public static GameEventHandler LevelNext() => new GameEventHandlerLevelNext();

    /// <summary>A line in the log.</summary>
    public static GameEventHandler Debug(string str) => new GameEventHandlerDebug(str);

    /// <param name="charId">The character's slot.</param>
    public static GameEventHandler CharacterShow(int charId) => new GameEventHandlerCharacterShow(charId);
    public static GameEventHandler CharacterHide(int charId) => new GameEventHandlerCharacterHide(charId);

    /// <summary>
    /// Acts on the map instances that exist when the step runs. After MapClickDeny a script needs a
    /// way to reach this step, or those maps stay deaf.
    /// </summary>
    public static GameEventHandler MapClickAllow() => new GameEventHandlerMapClickAllow();
    public static GameEventHandler MapClickDeny() => new GameEventHandlerMapClickDeny();

    /// <summary>
    /// A slot number without a slot makes the step do nothing.
    /// </summary>
    public static GameEventHandler BuildingSlotConstruct(int slotId, BuildingKind buildingKind, bool instant) =>
        new GameEventHandlerBuildingSlotConstruct(slotId, buildingKind, instant);

    public static GameEventHandler BuildingSlotConstructTry(int slotId) => new GameEventHandlerBuildingSlotConstructTry(slotId);
    public static GameEventHandler BuildingUpgrade(int slotId, bool instant) => new GameEventHandlerBuildingUpgrade(slotId, instant);

    /// <summary>
    /// The quoteId counts only together with a charId: with CharacterKind.None the popup opens
    /// without it, so a quote passed alone is not shown.
    /// </summary>
    public static GameEventHandler BuildingConstructionPopup(int slotId, BuildingKind buildingKind,
        CharacterKind charId = CharacterKind.None, [TextKey] string? quoteId = null) =>
        new GameEventHandlerPopupBuildingConstruction(slotId, buildingKind, charId, quoteId);
}
