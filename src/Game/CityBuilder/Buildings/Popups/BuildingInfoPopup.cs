/*
 * Shows a building's title, image and a text, all through ShowPopupWithText. The other entry
 * points differ only in where the text comes from: the kind's description, a given key, or a
 * description filled in for the level of a building that stands.
 */
namespace Mirelglow;

/// <summary>Tells something about a building.</summary>
public sealed class BuildingInfoPopup : ContainerPopup<BuildingInfoPopup>
{
    public static void ShowPopup(BuildingKind buildingKind) => ShowPopupWithText(buildingKind, BuildingTexts.Description(buildingKind));

    public static void ShowPopup(BuildingProgress progress) =>
        ShowPopupWithText(progress.buildingKind, GetDescriptionForBuilding(progress));

    public static void ShowPopupWithKey(BuildingKind buildingKind, [TextKey] string key) =>
        ShowPopupWithText(buildingKind, Localization.Get(key));

    public static void ShowPopupWithText(BuildingKind buildingKind, string text) => ShowPopup(popup =>
    {
        popup.SetTitle(buildingKind);
        popup.SetImage(buildingKind);
        popup.SetDescriptionByText(text, null);
    }, onClose: null);

    /// <summary>
    /// Takes the level from the record, because the products named in the text depend on it.
    /// </summary>
    public static string GetDescriptionForBuilding(BuildingProgress progress) =>
        BuildingTexts.Description(progress.buildingKind, progress.level);
}
