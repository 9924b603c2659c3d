/*
 * Opens the popup for one slot and takes its title, picture and description from the building or
 * from a character. The character's overload runs the building's first and then replaces all
 * three, so slotId is set either way. Both return null if no popup was opened.
 */
namespace Mirelglow;

/// <summary>A building that isn't ready: rubies or friends finish it at once.</summary>
public sealed class BuildingConstructionPopup : ContainerPopup<BuildingConstructionPopup>
{
    [NotStored] public int slotId;

    public static BuildingConstructionPopup? ShowPopup(int slotId, BuildingKind buildingKind)
    {
        if (ShowPopup(onClose: null) is not { } popup) return null;
        popup.slotId = slotId;
        popup.SetTitle(buildingKind);
        popup.SetImage(buildingKind);
        // The fallen tree's slot is chosen by its id, not by the building's kind.
        popup.SetDescriptionByKey(slotId == BuildingSetup.SlotIdFallenTree ? "InstantRemoval" : "InstantConstruction");
        return popup;
    }

    /// <summary>Somebody speaks for the building.</summary>
    public static BuildingConstructionPopup? ShowPopup(int slotId, BuildingKind buildingKind, CharacterKind charId, string? quoteId)
    {
        if (ShowPopup(slotId, buildingKind) is not { } popup) return null;
        popup.SetTitle(charId);
        popup.SetImage(charId, Face.None);
        popup.SetDescriptionByKey(quoteId ?? "");
        return popup;
    }
}
