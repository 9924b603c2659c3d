namespace Mirelglow;

/// <summary>The village is shown, with the total number of the next level. Each showing also fires with 0.</summary>
public sealed record GameEventVillageMapOpen([property: Json] int level) : GameEvent
{
    public GameEventVillageMapOpen() : this(0) { }

    public override GameEventKind GetEventType() => GameEventKind.VillageMapOpen;
    public override int GetHashCode() => Hash(level);
    public override string ToString() => $"Event[{GetEventType()},{level}]";

    public static void OnVillagedMapShow(int maxUnlockedLevelIndex)
    {
        The.gameEventManager.Fire(new GameEventVillageMapOpen(maxUnlockedLevelIndex));
        The.gameEventManager.Fire(new GameEventVillageMapOpen(0));
    }
}

/// <summary>The village is shown after a quest was completed.</summary>
public sealed record VillageOpenedWithQuestCompleted([property: Json] EQuestType completedQuestType) : GameEvent
{
    public VillageOpenedWithQuestCompleted() : this(EQuestType.None) { }

    public override GameEventKind GetEventType() => GameEventKind.VillageMapOpenedQuestCompleted;

    public static void OnVillagedOpenedWithQuestCompleted(EQuestType type) =>
        The.gameEventManager.Fire(new VillageOpenedWithQuestCompleted(type));
}

/// <summary>The village is shown after a condition of a quest was met.</summary>
public sealed record VillageOpenedWithConditionCompleted([property: Json] EQuestType questType, [property: Json] int conditionIndex)
    : GameEvent
{
    public VillageOpenedWithConditionCompleted() : this(EQuestType.None, 0) { }

    public override GameEventKind GetEventType() => GameEventKind.VillageMapOpenedConditionCompleted;

    public static void OnVillagedMapOpenedWithConditionCompleted(EQuestType questType, int conditionIndex) =>
        The.gameEventManager.Fire(new VillageOpenedWithConditionCompleted(questType, conditionIndex));
}

/// <summary>
/// The player has more or less of something collected. Rules answer every collectible alike, so it does not count when events are compared.
/// </summary>
public sealed record GameEventCollectiblesAmountChanged([property: Json] CollectibleKind collectibleKind) : GameEvent
{
    public GameEventCollectiblesAmountChanged() : this(CollectibleKind.None) { }

    public override GameEventKind GetEventType() => GameEventKind.CollectibleAmountChanged;
    public bool Equals(GameEventCollectiblesAmountChanged? other) => other != null;
    public override int GetHashCode() => base.GetHashCode();
    public override string ToString() => "Event[Resource]";
}

/// <summary>The village can't hold more.</summary>
public sealed record GameEventResourceLimit([property: Json] SpellKind type) : GameEvent
{
    public GameEventResourceLimit() : this(SpellKind.None) { }

    public override GameEventKind GetEventType() => GameEventKind.ResourceLimit;
    public override int GetHashCode() => Hash((int)type);
    public override string ToString() => $"Event[{GetEventType()},{type}]";
}

/// <summary>A building has come to another state.</summary>
public sealed record GameEventBuildingState([property: Json] BuildingKind type, [property: Json] BuildingStateKind state) : GameEvent
{
    public GameEventBuildingState() : this(BuildingKind.None, BuildingStateKind.None) { }

    public override GameEventKind GetEventType() => GameEventKind.BuildingState;
    public override int GetHashCode() => Hash((int)type * 1000 + (int)state);
    public override string ToString() => $"Event[{GetEventType()},{type},{state}]";

    public static void Integrate() => BuildingProgress.OnBuildingStateChange += OnBuildingStateChangeHandler;

    public static void OnBuildingStateChangeHandler(int slotId, BuildingKind buildingKind, BuildingStateKind newStateKind,
        BuildingStateKind oldStateKind) =>
        The.gameEventManager.Fire(new GameEventBuildingState(buildingKind, newStateKind));
}

/// <summary>Concerns one slot of the village.</summary>
public abstract record GameEventOfSlot([property: Json] int slotId) : GameEvent
{
    public override int GetHashCode() => Hash(slotId);
    public sealed override string ToString() => $"Event[{GetEventType()},{slotId}]";
}

/// <summary>A tap on a free slot that the player's level does not open yet.</summary>
public sealed record GameEventBuildingClickNotReached(int slotId) : GameEventOfSlot(slotId)
{
    public GameEventBuildingClickNotReached() : this(0) { }

    public override GameEventKind GetEventType() => GameEventKind.BuildingClickNotReached;
}

/// <summary>A tap on a free slot that can be built on.</summary>
public sealed record GameEventBuildingClickInactive(int slotId) : GameEventOfSlot(slotId)
{
    public GameEventBuildingClickInactive() : this(0) { }

    public override GameEventKind GetEventType() => GameEventKind.BuildingClickInactive;
}

/// <summary>A tap on a building.</summary>
public sealed record GameEventBuildingClickActive(int slotId) : GameEventOfSlot(slotId)
{
    public GameEventBuildingClickActive() : this(0) { }

    public override GameEventKind GetEventType() => GameEventKind.BuildingClickActive;
}

/// <summary>A construction begins.</summary>
public sealed record GameEventSlotUsed(int slotId) : GameEventOfSlot(slotId)
{
    public GameEventSlotUsed() : this(0) { }

    public override GameEventKind GetEventType() => GameEventKind.SlotUsed;
}
