namespace Mirelglow;

/// <summary>The village and the story, as the save keeps them.</summary>
public sealed class CitybuilderProgress : IRecord, IAfterReading
{
    /// <summary>By slot.</summary>
    [Json] public Dictionary<int, BuildingProgress> buildings = [];
    /// <summary>By slot.</summary>
    [Json] public Dictionary<int, CharacterProgress> characters = [];
    // Ordered: which quest stands first must not change with a restart.
    [Json] public OrderedDictionary<EQuestType, QuestProgress> activeQuests = [];
    [Json] public OrderedDictionary<EQuestType, QuestStats> doneQuests = [];
    [Json(IsCount = true)] public Dictionary<ArtifactKind, int> inventory = [];
    /// <summary>How often each rule of the story has run, by the event that it answers.</summary>
    [Json] public Dictionary<GameEvent, GameEventProgress> events = [];
    [Json(IsCount = true)] public int blueprintCount;

    /// <summary>By its name, its former name or its number; none, and an error line, for any other text.</summary>
    public static EQuestType ParseQuestType(string key) => EnumText.Read<EQuestType>(key);

    /// <summary>Quests that this version doesn't know all read as none.</summary>
    public void OnDeserialized()
    {
        activeQuests.Remove(EQuestType.None);
        doneQuests.Remove(EQuestType.None);
    }
}
