/*
 * Opens a popup whose title and picture come from the building's kind; a key is translated first
 * and then takes the same path as plain text, filled in by the callback.
 */
namespace Mirelglow;

/// <summary>Tells something about a building.</summary>
public sealed class BuildingInfoPopup : ContainerPopup<BuildingInfoPopup>
{
    public static void ShowPopupWithKey(BuildingKind buildingKind, string key) => ShowPopupWithText(buildingKind, Localization.Get(key));

    public static void ShowPopupWithText(BuildingKind buildingKind, string text) => ShowPopup(popup =>
    {
        popup.SetTitle(buildingKind);
        popup.SetImage(buildingKind);
        popup.SetDescriptionByText(text, null);
    }, onClose: null);
}
