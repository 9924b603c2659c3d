/*
 * Checks what stands in the village, by kind of building or by slot. The base class subscribes to
 * building state changes and lets IsMetBy decide which of them count; GetCurrentState answers the
 * same question from the building manager for what was there before. The two must agree, or a
 * condition would be met by the event and unmet when asked. The test for a free slot has no
 * handler and reuses IsUsed.
 */
namespace Mirelglow;

/// <summary>Waits for a building to enter a state.</summary>
public abstract class QuestConditionVillage : QuestCondition
{
    protected abstract bool IsMetBy(int slot, BuildingKind kind, BuildingStateKind newState);

    protected override void InitHandlers()
    {
        // Unsubscribing first keeps a second call from adding the handler twice, which would
        // report each change twice.
        Free();
        BuildingProgress.OnBuildingStateChange += OnBuildingStateChange;
    }

    /// <summary>
    /// The event is static and holds a reference to the condition, so without this call it would
    /// stay alive and go on reporting.
    /// </summary>
    public override void Free() => BuildingProgress.OnBuildingStateChange -= OnBuildingStateChange;

    void OnBuildingStateChange(int slot, BuildingKind kind, BuildingStateKind newState, BuildingStateKind oldState)
    {
        if (IsMetBy(slot, kind, newState)) ReportMet();
    }
}

/// <summary>A building of this kind was begun, anywhere.</summary>
public sealed class QuestConditionBuilding(BuildingKind buildingKind) : QuestConditionVillage
{
    public override QuestConditionState GetCurrentState(QuestConditionProgress? progress) =>
        StateOf(The.buildingManager.HasBuildingProgressByBuildingKind(buildingKind));

    /// <summary>
    /// Entering Construction is enough, so the quest doesn't wait for the building to be completed.
    /// The slot plays no part.
    /// </summary>
    protected override bool IsMetBy(int slot, BuildingKind kind, BuildingStateKind newState) =>
        kind == buildingKind && newState == BuildingStateKind.Construction;

    public override bool IsCompatibleWithProgress(QuestConditionProgress? progress) => progress is QuestConditionProgressBuildingState;

    public override QuestConditionProgress CreateProgressInstance(EQuestType questType) =>
        new QuestConditionProgressBuildingState(QuestConditionState.Active);

    public override string? GetDescription(QuestConditionProgress? progress) =>
        Localization.Format("Construct", CitybuilderInterface.GetBuildingName(buildingKind));

    public override string ToString() => $"Built[{EnumText.Name(buildingKind)}]";
}

/// <summary>A finished building stands on this slot.</summary>
public sealed class QuestConditionSlotUsed(int slotId) : QuestConditionVillage
{
    /// <summary>
    /// The pattern fails on null too: an empty slot and one under construction both count as
    /// unused, and any other state counts as used.
    /// </summary>
    internal static bool IsUsed(int slotId) =>
        The.buildingManager.GetBuildingProgress(slotId) is { state: not BuildingStateKind.Construction };

    public override QuestConditionState GetCurrentState(QuestConditionProgress? progress) => StateOf(IsUsed(slotId));

    /// <summary>
    /// Mirrors IsUsed for the new state; whatever kind of building it is, it counts.
    /// </summary>
    protected override bool IsMetBy(int slot, BuildingKind kind, BuildingStateKind newState) =>
        slot == slotId && newState != BuildingStateKind.Construction;

    public override bool IsCompatibleWithProgress(QuestConditionProgress? progress) => progress is QuestConditionProgressSlotUsed;

    public override QuestConditionProgress CreateProgressInstance(EQuestType questType) =>
        new QuestConditionProgressSlotUsed(QuestConditionState.Active);

    /// <summary>None for a slot without words of its own.</summary>
    public override string? GetDescription(QuestConditionProgress? progress) =>
        Localization.Has($"BuildAtSlot{slotId}") ? CitybuilderInterface.GetText($"BuildAtSlot{slotId}") : null;
    public override string ToString() => $"SlotUsed[{slotId}]";
}

/// <summary>No finished building stands on this slot. Asked before a quest starts, never waited for.</summary>
public sealed class QuestConditionSlotFree(int slotId) : QuestCondition
{
    /// <summary>
    /// A slot under construction still counts as free here, because IsUsed is false for it.
    /// </summary>
    public override QuestConditionState GetCurrentState(QuestConditionProgress? progress) =>
        StateOf(!QuestConditionSlotUsed.IsUsed(slotId));

    public override string ToString() => $"SlotFree[{slotId}]";
}
