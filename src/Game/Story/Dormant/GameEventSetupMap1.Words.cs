namespace Mirelglow;

// The turns of phrase that this story uses again and again.
public sealed partial class GameEventSetupMap1
{
    static int FurthestLevel => ProgressLogic.HighestUnlockedLevel;

    static BuildingProgress? BuildingIn(int slot) => The.buildingManager.GetBuildingProgress(slot);
    static bool IsEmpty(int slot) => BuildingIn(slot) == null;
    static bool IsBuilt(int slot) => The.buildingManager.IsConstructed(slot);
    static bool CanPayFor(BuildingKind kind) => The.buildingManager.FitsConstructionRequirements(kind, 1);

    /// <summary>All its conditions are met, but nobody has given what it brings.</summary>
    static bool AwaitsResults(EQuestType quest) => Quests.GetQuestProgress(quest) is { state: QuestConditionState.Finished };

    /// <summary>Its first two conditions are met: the materials are there.</summary>
    static bool IsPrepared(EQuestType quest) =>
        IsActive(quest) && Quests.GetQuestProgress(quest) is { } progress && progress.IsFinishedCondition(0)
            && progress.IsFinishedCondition(1);

    static GameEventHandler Steps(params GameEventHandler[] steps) => When(static () => true, steps);

    static GameEventHandler When(Func<bool> condition, params GameEventHandler[] steps) => Step(() =>
    {
        if (condition()) Handle(steps);
    });

    static GameEventHandler Says(CharacterKind speaker, [TextKey] string key, GameEventHandler? then = null) =>
        CharacterSays(speaker, key, Face.None, then);

    static GameEventHandlerPopupDialogue Talk([TextKey] params (CharacterKind Speaker, string Key)[] lines) =>
        Dialogue([.. lines.Select(line => Replica(line.Speaker, line.Key))]);

    /// <summary>Points at the slot, and lets the player tap nothing else.</summary>
    static GameEventHandler LeadTo(int slot) => Steps(MapClickDeny(), HighlightBuildingSlot(slot));

    /// <summary>The player has followed the pointer.</summary>
    static GameEventHandler LetGo() => Steps(MapClickAllow(), HighlightRemove());

    static GameEventHandler PutUp(int slot, BuildingKind kind) => BuildingSlotConstruct(slot, kind, instant: true);

    void SayBeforeLevel(int level, CharacterKind speaker, [TextKey] string key) =>
        OnLevelClick(First, level).HappensOnce(Says(speaker, key, RunLevel(First, level)));

    /// <summary>Words for a finished building, by how the player got it done.</summary>
    static void Thank(int slot, GameEventHandler forWaiting, GameEventHandler forPaying, GameEventHandler forFriends)
    {
        switch (BuildingIn(slot)?.constructionScenario)
        {
            case ConstructionScenario.Free: Handle(forWaiting); break;
            case ConstructionScenario.Gold: Handle(forPaying); break;
            case ConstructionScenario.FriendHelp: Handle(forFriends); break;
        }
    }
}
