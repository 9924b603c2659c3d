/*
 * Looks up a quest's scene, building slot and level in a fixed table and scrolls the campaign map
 * to the slot or, without one, to the level's button. If no slot is known and the quest belongs to
 * another scene, CheckQuest starts a campaign for it and leaves the quest in the static questType.
 * OnSceneStart of the next scene picks it up there and runs CheckQuest again.
 */
namespace Mirelglow;

/// <summary>
/// Brings the view to where a quest of the village takes place, also on another map. The story's own quests have the tip for that.
/// </summary>
public sealed class ScrollTo : Component
{
    /// <summary>
    /// Lives in the host's state, not in the component, so that a request outlasts the scene in
    /// which it was made.
    /// </summary>
    sealed class Pending
    {
        public EQuestType Quest;
    }

    public string villageScene = "VillageRiviziv", map1Scene = "WorldMapRiviziv1", map2Scene = "WorldMapRiviziv2";

    [NotStored] public CampaignMapEngine? CampaignMap;

    // A quest that names no target keeps the one before.
    string? scene;
    BuildingSlot? slot;

    public static ScrollTo? instance => Current<ScrollTo>.Value;

    /// <summary>To be shown by the next scene.</summary>
    public static EQuestType questType { get => Host.Current.State<Pending>().Quest; set => Host.Current.State<Pending>().Quest = value; }

    public static ScrollTo? GetInstance()
    {
        if (instance is { } found) return found;
        Log.Info("Not searching FindObjectOfType for ScrollTo!");
        Log.Info("ScrollTo not found!");
        return null;
    }

    protected override void OnSceneStart()
    {
        Current<ScrollTo>.Value = this;
        CampaignMap = CampaignMapEngine.GetInstance();
        if (questType != EQuestType.None) CheckQuest(questType);
        // Has to follow CheckQuest, which may have set questType again: a request carried over is
        // tried once and goes no further.
        questType = EQuestType.None;
    }

    /// <summary>How many of its conditions are remembered as met.</summary>
    public int questStages(EQuestType quest)
    {
        if (The.questManager.GetQuestConfig(quest) != null && The.questManager.GetQuestProgress(quest) is { } progress)
            return progress.conditions.Count(static record => record?.GetState() == QuestConditionState.Finished);
        Logger.d(LogPrefixKind.CityBuilder, "No quest config or progress in ScrollTo script " + EnumText.Name(quest));
        // Zero also stands for a quest without config or progress, so RebuildShed then leads to
        // level 11 instead of slot 11.
        return 0;
    }

    public void CheckQuest(EQuestType quest)
    {
        var (targetScene, slotId, level) = TargetOf(quest);
        scene = targetScene ?? scene;
        if (slotId != 0) slot = The.buildingManager.GetSlot(slotId);
        // A slot wins over scene and level: Rats, with slot 20 and level 41, gets to button 41
        // only if GetSlot(20) gives null.
        if (slot != null)
        {
            CampaignMap?.ScrollToObject(WhatStandsOn(slot));
            questType = EQuestType.None;
            // A scene that is still null counts as outside the village, so Rats as the first quest
            // tries to build too.
            if (scene != villageScene) slot.TryToConstructHere(silent: false);
            return;
        }
        if (scene != null && scene != Stage.ActiveName)
        {
            ProgressLogic.StartCampaign(scene == villageScene ? Campaign.ThirdCampaign : Campaign.FirstCampaign);
            questType = quest;
        }
        // Level 0 means that the quest names no level, and matches no button.
        foreach (var button in CampaignMap?.GetLevelButtonList() ?? [])
            if (level > 0 && button?.levelIndex == level) CampaignMap!.ScrollToObject(button.Owner);
    }

    (string? Scene, int Slot, int Level) TargetOf(EQuestType quest) => quest switch
    {
        EQuestType.GameStart or EQuestType.WoodenSign or EQuestType.BuildSchool =>
            (questStages(quest) == 1 ? villageScene : map1Scene, 0, 0),
        EQuestType.RebuildShed => questStages(quest) > 0 ? (map1Scene, 11, 0) : (map1Scene, 0, 11),
        EQuestType.Quarry => (map1Scene, 1, 0),
        EQuestType.LumberJack => (map1Scene, 2, 0),
        EQuestType.FallenTree => (map1Scene, 3, 0),
        EQuestType.IronMine => (map1Scene, 5, 0),
        EQuestType.Tools => (map1Scene, 0, 35),
        EQuestType.TheMeeting => (villageScene, 12, 0),
        EQuestType.WorkersShed => (map1Scene, 20, 0),
        EQuestType.Rats => (null, 20, 41),
        EQuestType.Rails => (map1Scene, 7, 0),
        _ => (null, 0, 0),
    };

    /// <summary>The site, else the building, else the bare slot.</summary>
    public static SceneObject WhatStandsOn(BuildingSlot slot)
    {
        slot.SyncState();
        return slot.buildingConstruction.Alive()?.Owner ?? slot.building.Alive()?.Owner ?? slot.Owner;
    }
}
