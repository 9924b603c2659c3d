/*
 * Opens a quest's status popup, sets its picture and chains a further step to its closing. The
 * constructor used decides whether the picture is a building or a character; the other field keeps
 * its default.
 */
namespace Mirelglow;

/// <summary>Shows how far a quest is, with the picture of who or what it comes from.</summary>
public sealed class GameEventHandlerQuestShowStatus : GameEventHandler
{
    readonly EQuestType questType;
    readonly BuildingKind buildingKind;
    readonly CharacterKind characterKind;
    readonly GameEventHandler? handler;

    /// <param name="handler">Runs when the popup has closed.</param>
    public GameEventHandlerQuestShowStatus(EQuestType questType, BuildingKind buildingKind, GameEventHandler? handler)
    {
        this.questType = questType;
        this.buildingKind = buildingKind;
        this.handler = handler;
    }

    public GameEventHandlerQuestShowStatus(EQuestType questType, CharacterKind characterKind, GameEventHandler? handler)
    {
        this.questType = questType;
        this.characterKind = characterKind;
        this.handler = handler;
    }

    public override void Handle(GameEvent? e) => QuestInfoPopup.ShowPopup(popup =>
    {
        popup.ShowPopup(questType);
        // With neither kind set, the popup's picture is left alone.
        if (buildingKind != BuildingKind.None) popup.SetImage(buildingKind);
        else if (characterKind != CharacterKind.None) popup.SetImage(characterKind, Face.None);
        // Set only when there is a step to run; that step gets the same event that opened the
        // popup.
        if (handler != null) popup.onClose = () => handler.Handle(e);
    }, null);
}
