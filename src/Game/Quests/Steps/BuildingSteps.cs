/*
 * Builds, upgrades or announces a building in a village slot. The steps keep a slot number and not
 * the slot itself, so the slot need not exist when the script is set up. The popup step only opens
 * a window and starts no construction itself.
 */
namespace Mirelglow;

/// <param name="instant">The building stands at once.</param>
public sealed class GameEventHandlerBuildingSlotConstruct(int slotId, BuildingKind buildingKind, bool instant) : GameEventHandler
{
    public override void Handle(GameEvent? e)
    {
        if (The.buildingManager.GetSlot(slotId) is not { } slot) return;
        slot.StartConstruction(buildingKind);
        // Must follow StartConstruction, as it finishes by slot number what that call began.
        if (instant) The.buildingManager.ForceInstantConstruction(slotId);
    }
}

/// <summary>As if the player had tapped the slot.</summary>
public sealed class GameEventHandlerBuildingSlotConstructTry(int slotId) : GameEventHandler
{
    public override void Handle(GameEvent? e) => The.buildingManager.GetSlot(slotId)?.TryToConstructHere(silent: true);
}

/// <param name="instant">The next level stands at once.</param>
public sealed class GameEventHandlerBuildingUpgrade(int slotId, bool instant) : GameEventHandler
{
    public override void Handle(GameEvent? e)
    {
        // The upgrade is asked for either way; a null result ends the step, even when instant is
        // set.
        if (The.buildingManager.UpgradeBuilding(slotId) != null && instant) The.buildingManager.ForceInstantConstruction(slotId);
    }
}

/// <param name="charId">Who speaks; none for the building's own words.</param>
public sealed class GameEventHandlerPopupBuildingConstruction(int slotId, BuildingKind buildingKind, CharacterKind charId,
    [TextKey] string? textKey)
    : GameEventHandler
{
    public override void Handle(GameEvent? e)
    {
        // Without a speaker the textKey is left unused.
        if (charId == CharacterKind.None) BuildingConstructionPopup.ShowPopup(slotId, buildingKind);
        else BuildingConstructionPopup.ShowPopup(slotId, buildingKind, charId, textKey);
    }

    public override string ToString() => $"Handler[PopupBuildingConstruction,{slotId}]";
}
