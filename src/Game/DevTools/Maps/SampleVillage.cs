/*
 * Sets up a sample map with its village at the Standing stage and gives two characters and two
 * buildings something to do. OnCreated shows the place and puts the slots at the current stage
 * before it assigns those processors; OnSceneStart then makes the characters active. Afterwards
 * NextStage and HighlightNext step through the village, each keeping its position between calls in
 * a field. HighlightNext is also what the SteamBoat building's processor runs.
 */
namespace Mirelglow;

/// <summary>Peoples the sample green, and leads its buildings through their stages.</summary>
[HookOrder(-200)]
public sealed class SampleVillage : Component
{
    const int Blueprints = 12;

    public required PlaceView place;
    public required SceneObject slots;
    public List<CharacterSlot> characters = [];

    VillageStage stage = VillageStage.Standing;
    int highlighted;

    List<BuildingSlot> Slots => slots.AllInChildren<BuildingSlot>();

    protected override void OnCreated()
    {
        SampleLevels.Reach();
        CitybuilderInterface.AddBlueprint(Blueprints);
        place.Show(place.LevelCount);
        MadeUpVillage.Put(Slots, stage);
        BringAnswers();
    }

    // Ours have none of these. No other map shows the kinds, so they may keep them for the run.
    void BringAnswers()
    {
        The.questManager.StartQuest(EQuestType.MirelLetter);
        The.characterSetup.GetCharacterConfig(CharacterKind.Rodivav)!.characterProcessor = new CharacterProcessorSay("CharRodivav_descr");
        The.characterSetup.GetCharacterConfig(CharacterKind.Torvek)!.characterProcessor = new CharacterProcessorQuest(EQuestType.MirelLetter);
        The.buildingSetup.GetBuildingConfig(BuildingKind.TrainStation)!.buildingProcessor = new BuildingProcessorQuest(EQuestType.MirelLetter);
        The.buildingSetup.GetBuildingConfig(BuildingKind.SteamBoat)!.buildingProcessor = new BuildingProcessorAction(HighlightNext);
    }

    protected override void OnSceneStart()
    {
        foreach (var character in characters)
            The.characterManager.GetOrCreateCharacterProgress(character.slotId)?.GotoState(CharacterStateKind.Active);
    }

    public void NextStage()
    {
        // Standing wraps round to Ruins. As the village begins at Standing, the first call tears
        // it down and later ones build it up again.
        stage = stage == VillageStage.Standing ? VillageStage.Ruins : stage + 1;
        foreach (var slot in Slots)
        {
            if (stage == VillageStage.Standing) The.buildingManager.ForceInstantConstruction(slot.slotId);
            else if (stage == VillageStage.Ruins) TearDown(slot);
            else if (The.buildingManager.GetBuildingProgress(slot.slotId) == null) slot.StartConstruction(slot.allowedBuildings[0]);
        }
    }

    /// <summary>Each character, then each slot, then none.</summary>
    public void HighlightNext()
    {
        // Built anew in each call. With 2 characters and 3 slots there are 6 steps: the sixth call
        // removes the highlight and the seventh begins again.
        GameEventHandler[] steps =
        [
            .. characters.Select(static character => CitybuilderVocabulary.HighlightCharacterSlot(character.slotId)),
            .. Slots.Select(static slot => CitybuilderVocabulary.HighlightBuildingSlot(slot.slotId)),
            CitybuilderVocabulary.HighlightRemove(),
        ];
        CitybuilderVocabulary.Handle(steps[highlighted++ % steps.Length]);
    }

    static void TearDown(BuildingSlot slot)
    {
        MadeUpVillage.Put([slot], VillageStage.Ruins);
        slot.RemoveBuildingConstruction();
        slot.RemoveBuilding();
        slot.preview?.Active = true;
        slot.SyncState();
    }
}
